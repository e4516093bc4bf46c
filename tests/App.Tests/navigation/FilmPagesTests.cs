/*
 * Tests paging and transfers in the gallery of films, with a FileServer that can hold answers back
 * or cut them short. OpenFilms fills the catalogue and the server with the same numbered films,
 * points the DataManager to that server and then enters the scene. InView and Button read the page
 * in view from the second child of the list's content. Tests of paging alone use Player.Wait,
 * while those with transfers use Live, which lets real time pass so that the server can answer.
 * Live leaves real time switched on, and Dispose switches it off.
 */
using System.Diagnostics;
using System.Numerics;
using Engine;
using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.Tests;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Navigation;

/// <summary>Turns the pages of the films to keep, and fetches them from a server that has its bad days.</summary>
public class FilmPagesTests : GalleryTest
{
    /// <summary>
    /// Limit for one call of Live, measured by the clock and not by the time of the game.
    /// </summary>
    const double MostSeconds = 20;

    readonly FileServer server = new();

    static GalleryListController List => Scenes.Find<GalleryListController>()!;

    static IStorageControllerCore Storage => App.StorageController.StorageControllerCore;

    public override void Dispose()
    {
        // The class needs its namespace here, because the inherited constant Game hides it. Real
        // time is switched off before the base class clears up.
        Engine.Game.IsRealTime = false;
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void PagesTurnBothWaysAndRoundToTheFirst()
    {
        OpenFilms(14);
        Assert.Equal([1, 2, 3, 4, 5, 6], InView());
        // Two quick taps turn one page, not two: from 1 to 6 the list goes to 7 to 12, not to 13.
        Player.DoubleTap("Next");
        Player.Wait(1);
        Assert.Equal([7, 8, 9, 10, 11, 12], InView());
        Player.Tap("Next");
        Player.Wait(1);
        // With 14 films the third page has two left, 13 and 14, and is filled up with 1 to 4 from
        // the beginning.
        Assert.Equal([13, 14, 1, 2, 3, 4], InView());
        Player.Tap("Prev");
        Player.Wait(1);
        // Prev has led back to 7 to 12, and a quick swipe to the right turns one page more, to 1
        // to 6.
        Player.Drag(0.2f, new(300, 1050), new(1700, 1050));
        Player.Wait(1);
        Assert.Equal([1, 2, 3, 4, 5, 6], InView());

        // A swipe that comes to nothing, and a finger that holds the page while a button is pressed.
        Player.Drag(1, new(900, 1050), new(1000, 1050));
        Player.Wait(1);
        Player.Press(new Vector2(900, 1050));
        Player.Move(new(700, 1050));
        Player.Press(Player.PlaceOf("Next"), finger: 1);
        Player.Release(finger: 1);
        Player.Wait(1);
        Player.Release();
        Player.Wait(1);
        // Which page the two fingers led to does not matter here, just that the list is not stuck
        // and Next still turns it.
        var before = InView();
        Player.Tap("Next");
        Player.Wait(1);
        Assert.NotEqual(before, InView());

        // Whoever comes back finds the page where it was.
        before = InView();
        Go(App.NavigateBack);
        Go(() => App.NavigateTo(GalleryItemController.DownloadGallery));
        Assert.Equal(before, InView());
        Assert.Empty(Errors);
    }

    [Fact]
    public void AServerThatBreaksOffIsAskedAgainAndNothingHalfStays()
    {
        OpenFilms(7);
        // The server breaks off while it sends this file, so the transfer begins and then fails.
        server.CutShort.Add("film-1.mp4");
        Player.Tap(Button(1, "Fetch"));
        Live(() => DownloadableGalleryUI.currentDownloads == 0);
        Live(seconds: 1);
        Assert.StartsWith("The film did not come:", Player.Find<Text>("Film Missing/Words").Content);
        Assert.False(Storage.IsVideoAssetDownloaded("1"));
        // What had arrived before the break must be gone too, not just be left out of the count of
        // kept films.
        Assert.Empty(Directory.GetFiles(Storage.LocalDataDirectoryPath, "*.part", SearchOption.AllDirectories));
        // The dialog has to be closed before the button below it can be tapped again.
        Player.Tap("Film Missing/NextButton");
        Live(seconds: 1);

        server.CutShort.Clear();
        Player.Tap(Button(1, "Fetch"));
        Live(() => Storage.IsVideoAssetDownloaded("1"));

        // The last film of the first page is on the neighbours too, as there are only seven.
        Live(seconds: 1);
        Player.Tap("Next");
        Live(seconds: 1.5);
        // The second page holds 7 and then 1 to 5, so film 1 is here on another tile, which must
        // also know that the film has come.
        Assert.True(Button(1, "Remove").IsActive);
    }

    [Fact]
    public void ASlowFilmGoesOnWhileTheChildLooksElsewhereAndCanBeStopped()
    {
        OpenFilms(5);
        foreach (var film in new[] { 1, 2, 3, 4 })
            server.Held[$"film-{film}.mp4"] = true;
        foreach (var film in new[] { 1, 2, 3, 4 })
        {
            Player.Tap(Button(film, "Fetch"));
            Live(seconds: 0.2);
        }
        // Four were asked for but three run at once, so the fourth tap starts nothing.
        Assert.Equal(3, DownloadableGalleryUI.currentDownloads);
        Assert.False(Storage.IsVideoDownloading("4"));

        // Remove is tapped once the transfer is known to the storage, so that this stops a running
        // one.
        Live(() => Storage.IsVideoDownloading("2"));
        Player.Tap(Button(2, "Remove"));
        Live(() => Button(2, "Fetch").IsActive);
        Assert.False(Storage.IsVideoDownloading("2"));

        App.NavigateBack();
        // The name is asked for along with the flag, so that the wait cannot end in the scene that
        // is being left.
        Live(() => Scenes.Current.Name != GalleryItemController.DownloadGallery && !ZorlaAppController.sceneTransitionInProgress);
        App.NavigateTo(GalleryItemController.DownloadGallery);
        Live(() => Scenes.Current.Name == GalleryItemController.DownloadGallery && !ZorlaAppController.sceneTransitionInProgress);
        // Lets go of films 1 and 3, which are still waiting. Film 2 was stopped and film 4 did not
        // begin, so neither is expected below.
        server.Held.Clear();
        Live(() => Storage.IsVideoAssetDownloaded("1") && Storage.IsVideoAssetDownloaded("3"));
        Live(seconds: 1);
        Assert.Equal(0, DownloadableGalleryUI.currentDownloads);
        // The tiles were built anew on the return, and still show how the transfer ended that
        // began before.
        Assert.True(Button(1, "Remove").IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AFilmThatIsStoppedOnOnePageDoesNotSeemToComeOnAnother()
    {
        OpenFilms(7);
        server.Held["film-1.mp4"] = true;
        Player.Tap(Button(1, "Fetch"));
        Live(() => Storage.IsVideoDownloading("1"));
        // There are only seven, so the next page has it, too.
        Player.Tap("Next");
        Live(seconds: 1.5);
        // Stops the transfer from the second page, on a tile other than the one that started it.
        Player.Tap(Button(1, "Remove"));
        Live(() => Button(1, "Fetch").IsActive);
        Player.Tap("Prev");
        Live(seconds: 1.5);
        // The first page showed film 1 as coming when it was left, and must have heard of the stop
        // meanwhile.
        Assert.True(Button(1, "Fetch").IsActive);
    }

    /// <summary>
    /// Enters the gallery with films numbered from 1, whose ids are the bare numbers. Catalogue,
    /// server and host have to be ready before the scene opens, hence the navigation at the end.
    /// </summary>
    void OpenFilms(int count)
    {
        Catalogue(Enumerable.Range(1, count).Select(number => new JObject
        {
            ["id"] = $"{number}",
            ["title"] = $"Film {number}",
            ["__type"] = "video",
            ["vimeo"] = $"film-{number}",
            ["build"] = "1.0",
            ["updatetime"] = "1",
            ["new_tag"] = "no",
            ["category"] = new JArray("watch"),
            ["thumbnail"] = Picture("thumbs/video-1"),
        }));
        for (var number = 1; number <= count; number++)
        {
            server[$"film-{number}.mp4"] = "a very short film";
            var encoding = new JObject { ["width"] = "640", ["url"] = $"{server.Url}film-{number}.mp4" };
            // The path under which the film's description is asked for. Its answer names one file,
            // at the address on this server that was filled above.
            server[$"video/film-{number}/config"] =
                new JObject
                {
                    ["request"] = new JObject
                    {
                        ["files"] = new JObject
                        {
                            ["progressive"] = new JArray(
                    encoding)
                        }
                    }
                }.ToString();
        }
        App.DataManager.VideoHostUrl = server.Url;
        Go(() => App.NavigateTo(GalleryItemController.DownloadGallery));
    }

    /// <summary>
    /// Ids in the order of the tiles. They have to be numbers, as int.Parse throws on others.
    /// </summary>
    static List<int> InView() =>
        [.. List.content.Children[1].Children.Select(tile => int.Parse(tile.Get<GalleryItemController>()!.data!.Id))];

    /// <summary>
    /// Searches the page in view alone, so First throws if the film is on another page.
    /// </summary>
    static SceneObject Button(int film, string name) => List.content.Children[1].Children
        .First(tile => tile.Get<GalleryItemController>()!.data!.Id == $"{film}").FindBelow(name)!;

    /// <summary>Lets real time pass, in which the server answers.</summary>
    static void Live(Func<bool> until)
    {
        Engine.Game.IsRealTime = true;
        // The condition is checked before the first step, so one that already holds costs no time.
        // The short sleep leaves the server's threads room to work.
        for (var began = Stopwatch.GetTimestamp(); !until(); Thread.Sleep(4))
        {
            // The message describes the screen, which shows where a transfer got stuck.
            Assert.True(Stopwatch.GetElapsedTime(began).TotalSeconds < MostSeconds, "Nothing came of it.\n" + Player.DescribeScreen());
            Engine.Game.Step();
        }
    }

    static void Live(double seconds)
    {
        // Counts in the time of the game, so that its animations get their full length. The limit
        // by the clock still holds, so the seconds have to stay well below it.
        var end = Engine.Game.Time + seconds;
        Live(() => Engine.Game.Time >= end);
    }
}
