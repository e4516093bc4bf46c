/*
 * Tests the main gallery, a strip of tiles in which the categories follow one another, as a child
 * would use it: swipes, page buttons, category buttons and taps. Most checks go by where the strip
 * rests: AssertRests compares a tile's place with the fixed RestingPlace at the left. After asks
 * which activities would follow a given one, which depends on the category the gallery has
 * remembered. Backgrounds and Music read what is shown and heard. Records are changed before they
 * go to Catalogue, and the catalogue is filled before the gallery opens.
 */
using System.Numerics;
using Engine;
using KVT.VornPlatform.Core;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using Screen = Engine.Screen;

namespace App.Tests.Navigation;

public class GalleryTests : GalleryTest
{
    // The middle of the screen's left half, and a good way to its right.
    static readonly Vector2 Left = new(400, 700);
    static readonly Vector2 Right = new(1500, 700);

    static readonly Vector2 RestingPlace = new(ZuveDedodivListController.RestingPlace, 0);

    [Theory]
    [InlineData("play")]
    [InlineData("watch")]
    [InlineData("create")]
    public void OpensAtTheCategoryOfThePlaceOnTheMap(string category)
    {
        Catalogue(Some(9, "play"), Some(7, "watch"), Some(2, "create"));
        Open(category);

        AssertRests(category + " 1");
        // The button of the category in view has full size, and the other two are shrunk to 0.8.
        foreach (var other in new[] { "play", "watch", "create" })
            Assert.Equal(other == category ? 1 : 0.8f, Player.Find($"Categories/{other}").Transform.UniformScale, 0.01f);
        Assert.Equal([category], Backgrounds());
        Assert.Contains("theme", Player.Find("Backgrounds/" + category).Get<Image>()!.Sprite!.Texture.Name);
        Assert.Empty(Errors);
    }

    [Fact]
    public void TilesKeepTheirPicturesOnlyWhileTheyAreNearTheScreen()
    {
        Catalogue(Some(90, "play"));
        Open("play");
        // Twelve swipes towards the end, then as many back, so that tiles which lost their picture
        // have to get it again.
        foreach (var (from, to) in new[] { (Right, Left), (Left, Right) })
        {
            for (var swipe = 0; swipe < 12; swipe++)
            {
                Player.Drag(0.1f, from, to);
                for (var step = 0; step < 40; step++)
                {
                    // Checks after each step and not just at rest, as a tile could come into view
                    // empty for a moment.
                    Engine.Game.Step();
                    Assert.All(Strip.listData.Where(tile => tile.galleryItem.OnScreen()),
                        tile => Assert.NotNull(tile.galleryItem.image!.Sprite));
                }
            }
            // The lower bound shows that neighbours of the screen are loaded ahead, the upper one
            // that tiles far away have let go: with 90 tiles, no more than 55 keep a picture.
            Assert.InRange(Strip.listData.Count(tile => tile.galleryItem.image!.Sprite != null), 15, 55);
        }
    }

    [Fact]
    public void AFlungStripRunsOnAndComesToRestAtATile()
    {
        Catalogue(Some(12, "play"), Some(12, "watch"));
        Open("play");

        Player.Drag(0.15f, Right, Left);
        // The place at the moment of release. Whatever the strip moves after this comes from its
        // own momentum.
        var dropped = Player.PlaceOf(Strip.contentParent!).X;
        Player.Wait(2);
        Assert.True(Player.PlaceOf(Strip.contentParent!).X < dropped - 100);
        // The strip may stop anywhere in the list, so the test finds the nearest tile and then
        // asks that it stands exactly at the resting place.
        var nearest = Strip.listData.MinBy(tile => MathF.Abs(Player.PlaceOf(tile.itemParent).X - RestingPlace.X));
        AssertRests(nearest.activityID);

        // More swipes than the 24 tiles need, so the last ones push against the end.
        for (var swipes = 0; swipes < 8; swipes++)
        {
            Player.Drag(0.15f, Right, Left);
            Player.Wait(1.5f);
        }
        // The remembered category follows the strip, though no button was tapped.
        Assert.Equal("watch", ZuveDedodivListController.cachedGalleryName.Value);
        Assert.True(Player.PlaceOf(Tile("watch 12")).X < Screen.Width - 245, "the last tile shows as a whole");
    }

    [Fact]
    public void PageButtonsShowAllOtherTilesAndStopAtBothEnds()
    {
        Catalogue(Some(20, "play"));
        Open("play");
        Assert.False(Player.Find<Button>("Prev").IsInteractable);

        Player.Tap("Gallery/Next");
        Player.Wait(1);
        // A page is six tiles wide, so the strip goes from play 1 to play 7.
        AssertRests("play 7");
        Player.Tap("Gallery/Prev");
        Player.Wait(1);
        AssertRests("play 1");

        var pages = 0;
        for (; Player.Find<Button>("Gallery/Next").IsInteractable; pages++)
        {
            Player.Tap("Gallery/Next");
            Player.Wait(1);
        }
        // From play 1 the pages begin at 7 and 13. Whether a third press is needed for the last
        // two tiles is left open, but the button must go dead by then.
        Assert.InRange(pages, 2, 3);
        Assert.True(Player.Sees("ThumbnailContainer(play 20)/GalleryItem"));
    }

    [Fact]
    public void ACategoryButtonLeadsToItsFirstTileAndItsBackgroundComesAlong()
    {
        Catalogue(Some(9, "play"), Some(7, "watch"), Some(9, "create"));
        Open("play");
        Player.Tap("Categories/create");
        Player.Wait(1);
        AssertRests("create 1");
        Assert.Equal(["create"], Backgrounds());

        // Back before the change of background has ended, and once more while another one is on its way.
        Player.Tap("Categories/play");
        Player.Wait(0.1f);
        Player.Tap("Categories/create");
        Player.Wait(1);
        Assert.Equal(["create"], Backgrounds());
        // The background is in its place and not stuck on the way, after two changes that
        // overlapped.
        Assert.Equal(0, Player.Find("Backgrounds/create").Transform.X, 0.01f);
    }

    [Fact]
    public void ATapStartsTheActivityOnceHoweverOftenAChildTaps()
    {
        Catalogue(Some(6, "play"));
        Open("play");
        var chosen = new List<string>();
        // A named function, so that the same one can be taken off again. The event is static and
        // would otherwise keep calling it after the test.
        void Note(IActivityDataObject record) => chosen.Add(record.Id);
        GalleryItemController.selected.FollowAlways(Note);
        try
        {
            // The place is taken once, because the tile may be gone by the later taps.
            var place = Player.PlaceOf(Tile("play 2"));
            for (var taps = 0; taps < 6; taps++)
            {
                Player.Tap(place);
                Player.Wait(0.06f);
            }
            Player.WaitUntil(() => Scenes.Current.Name == Game);
        }
        finally
        {
            GalleryItemController.selected -= Note;
        }
        // Six taps within less than half a second count as one choice.
        Assert.Equal(["play 2"], chosen);
        Assert.Equal("1", App.session["activity_count_play 2"]);
    }

    [Fact]
    public void AFingerThatMovesOrStopsTheStripChoosesNothing()
    {
        Catalogue(Some(30, "play"));
        Open("play");
        Player.Drag(1, Right, Left);
        Player.Wait(1);
        // A short touch could pass for a tap, and a long one for a press on a tile at rest.
        // Neither may choose anything when it has stopped a moving strip.
        foreach (var seconds in new[] { 0.1f, 1 })
        {
            Player.Drag(0.1f, Right, Left);
            Player.Press(Right);
            Player.Wait(seconds);
            Player.Release();
            // Long enough for a wrong choice to show, as a change of scene or a count in the
            // session.
            Player.Wait(3);
        }
        Assert.Equal(ZuveDedodivSceneController.SceneName, Scenes.Current.Name);
        Assert.DoesNotContain(App.session.Keys, key => key.StartsWith("activity_count_"));
    }

    [Fact]
    public void ComingBackFromAGameTheStripStandsWhereTheChildLeftIt()
    {
        Catalogue(Some(9, "play"), Some(15, "watch"));
        Open("watch");
        Player.Tap("Gallery/Next");
        Player.Wait(1);
        // The page begins with watch 7, so watch 8 stands one place further on. On the return the
        // strip rests at the chosen tile, not at the beginning of the page.
        Player.Tap(Tile("watch 8"));
        Player.WaitUntil(() => Scenes.Current.Name == Game);
        Player.Wait(2);
        Go(App.NavigateBack);

        Assert.Equal(ZuveDedodivSceneController.SceneName, Scenes.Current.Name);
        AssertRests("watch 8");
    }

    [Fact]
    public void WhoChoosesAcrossTheSeamOfTwoCategoriesGoesOnInThatOfTheTile()
    {
        Catalogue(Some(9, "play"), Some(9, "watch"));
        Open("play");
        Player.Tap("Gallery/Next");
        Player.Wait(1);
        // The strip rests at play 7, so play is the category in view while play 7 to 9 and the
        // first films of watch are on the screen.
        Player.Tap(Tile("watch 2"));
        Player.WaitUntil(() => Scenes.Current.Name == Game);
        // The tap has changed the category to watch, or the list of play would have been used.
        Assert.Equal("watch 3", After("watch 2").First());
        Player.Wait(2);
        Go(App.NavigateBack);
        AssertRests("watch 2");
    }

    [Fact]
    public void NextActivitiesComeFromTheCategoryInView()
    {
        Catalogue(Some(3, "play"), Some(3, "watch"));
        Open("watch");
        // Starts behind the given activity, runs round past the end and leaves that one out.
        Assert.Equal(["watch 3", "watch 1"], After("watch 2"));
        // Without a given activity the first one is left out in its place, so watch 1 is missing.
        Assert.Equal(["watch 2", "watch 3"], GallerySceneController.GetLastActivities(true, null)!.Select(record => record.Id));
        Player.Tap("Categories/play");
        // Holds right after the tap, without waiting for the strip to arrive.
        Assert.Equal(["play 2", "play 3"], After("play 1"));
    }

    [Fact]
    public void FromTheFilmsAButtonLeadsToThoseToKeepAndBackAgain()
    {
        UseAService();
        Catalogue(Some(9, "play"), Some(9, "watch"));
        Open("play");
        // The button belongs to the films and cannot be reached while play is in view.
        Assert.False(Player.CanReach("Films to Keep"));
        Player.Tap("Categories/watch");
        Player.Wait(1);

        // Two taps must open the scene once. A second entry would make the single Back below end
        // in the wrong place.
        Go(() => Player.DoubleTap("Films to Keep"));
        Assert.Equal(GalleryItemController.DownloadGallery, Scenes.Current.Name);
        Go(() => Player.Tap("Top Menu/Back"));
        Assert.Equal(ZuveDedodivSceneController.SceneName, Scenes.Current.Name);
        AssertRests("watch 1");
        Assert.Empty(Errors);
    }

    [Fact]
    public void AButtonLightsUpAsSoonAsItsCategoryFillsTheScreen()
    {
        Catalogue(Some(7, "play"), Some(9, "watch"));
        Open("play");
        Player.Tap("Gallery/Next");
        Player.Wait(1);
        AssertRests("play 7");
        // At rest stands play 7, the last of its category, yet the five places beside it belong to
        // watch. The button goes by what fills the screen.
        Assert.Equal(1, Player.Find("Categories/watch").Transform.UniformScale, 0.01f);
    }

    [Fact]
    public void WhatStandsInTwoCategoriesLeadsOnInTheOneWhereItWasChosen()
    {
        // The list is needed because Some makes new records each time it is read, and the changes
        // below would be lost.
        var both = Some(3, "watch").ToList();
        foreach (var record in both)
            record["category"] = new JArray("play", "watch");
        Catalogue(Some(9, "play"), both, Some(9, "create"));
        Open("watch");
        // The three shared records stand in the strip twice: play has 9 and 3, watch its 3 and
        // create 9, which makes 24 tiles.
        Assert.Equal([.. Enumerable.Repeat("play", 12), .. Enumerable.Repeat("watch", 3), .. Enumerable.Repeat("create", 9)],
            Strip.listData.Select(tile => tile.activityFilter));
        Assert.Equal("watch", ZuveDedodivListController.cachedGalleryName.Value);
        // Under play, watch 3 would follow as well, but the list would then run on through that
        // category's other tiles.
        Assert.Equal(["watch 3", "watch 1"], After("watch 2"));
    }

    [Fact]
    public void AnEmptyCategoryIsPassedOver()
    {
        Catalogue(Some(4, "play"), Some(9, "create"));
        Open("create");
        AssertRests("create 1");
        // A category without tiles loses its button, too.
        Assert.False(Player.Sees("Categories/watch"));
        Assert.Equal(["create"], Backgrounds());
    }

    [Theory]
    [InlineData("play")]
    [InlineData("watch")]
    public void ASingleActivityShowsItsPictureWhereverTheChildCameFrom(string category)
    {
        Catalogue(Some(1, "play"));
        // For watch there is nothing to show, so the gallery falls back to the one tile of play.
        Open(category);
        AssertRests("play 1");
        Assert.NotNull(Tile("play 1").Get<GalleryItemController>()!.image!.Sprite);
        Assert.Equal(["play"], Backgrounds());
        Player.Tap("GalleryItem");
        Player.WaitUntil(() => Scenes.Current.Name == Game);
    }

    [Fact]
    public void WithoutTheNetworkADialogLeadsBackToWhatCanBePlayed()
    {
        // Games of their own are part of the app; others need their files.
        var records = Some(6, "play").ToList();
        // Makes play 1 an activity that needs files, while the others keep the type that needs
        // none.
        records[0]["__type"] = "game_template_matching";
        Catalogue(records);
        // Set before the gallery opens, so the tiles are built without a network.
        App.simulateOffline = true;
        Open("play");
        Assert.True(Player.Sees("ThumbnailContainer(play 1)/Download"));
        Assert.False(Player.Sees("ThumbnailContainer(play 2)/Download"));

        Player.Tap(Tile("play 1"));
        Player.Wait(2);
        // The tap led to the dialog and not out of the gallery, so the music plays on.
        Assert.Equal("zuveDedodivMusic", Music());
        Player.Tap("Offline/NextButton");
        Player.Wait(1);
        Player.Tap(Tile("play 1"));
        Player.Wait(2);
        // The back key closes the dialog and must not leave the gallery with it.
        PressBackKey();
        Player.Wait(2);
        Assert.Equal(ZuveDedodivSceneController.SceneName, Scenes.Current.Name);
        Player.Tap(Tile("play 2"));
        Player.WaitUntil(() => Scenes.Current.Name == Game);
    }

    [Fact]
    public void APictureThatArrivesLateIsShownAfterAll()
    {
        var records = Some(2, "play").ToList();
        // No such picture exists yet, so the first attempt to load it finds nothing.
        records[0]["thumbnail"] = Picture("late.png");
        Catalogue(records);
        Open("play");
        var picture = Tile("play 1").Get<GalleryItemController>()!.image!;
        Assert.Null(picture.Sprite);
        // Puts the picture where the storage looks for that address, as if it had been fetched
        // just now.
        NewFile.Write(App.StorageController.StorageControllerCore.GetFullPath(BundledContent.BaseUrl + "late.png"),
            Texture.Create(2, 2).ToPng());
        // Leaves the tile time to try again by itself, as nothing here asks it to.
        Player.Wait(6);
        Assert.NotNull(picture.Sprite);
    }

    [Fact]
    public void TheMusicEndsWithTheGalleryAndLeavesTheNextScreenItsVolume()
    {
        Catalogue(Some(6, "play"));
        Open("play");
        Assert.Equal("zuveDedodivMusic", Music());
        Player.Tap("GalleryItem");
        Player.WaitUntil(() => Scenes.Current.Name == Game);
        Assert.Equal("", Music());
        // The music fades out with the gallery, but the player's own volume must be full again for
        // the next scene.
        Assert.Equal(1, Scenes.Find<MusicPlayer>()!.GetVolume());
    }

    [Fact]
    public void NewActivitiesComeFirstAndHardOnesLast()
    {
        var records = Some(6, "play").ToList();
        records[0]["difficulty"] = "hard";
        records[1]["difficulty"] = "medium";
        records[3]["new_tag"] = "yes";
        records[4]["difficulty"] = "medium";
        records[4]["new_tag"] = "yes";
        // This record does not appear in the strip at all.
        records[5]["unpublishtime"] = "1000";
        Catalogue(records);
        Open("play");
        // Difficulty counts first and newness within it: play 4 is new and play 3 plain, both
        // without a difficulty. Then come the medium ones, the new play 5 before play 2, and the
        // hard play 1 is last.
        Assert.Equal(["play 4", "play 3", "play 5", "play 2", "play 1"], Strip.listData.Select(tile => tile.activityID));
        Assert.True(Player.Sees("ThumbnailContainer(play 4)/New"));
        Assert.False(Player.Sees("ThumbnailContainer(play 3)/New"));
    }

    [Theory]
    [InlineData("sl_SI.UTF-8", "play 1")]
    [InlineData("en_GB", "play 1", "play 2")]
    [InlineData("C.UTF-8", "play 1", "play 2")]
    public void WhatIsNotPublishedInThisCountryStaysOut(string locale, params string[] shown)
    {
        // The variable belongs to the whole process, so it is put back even if the test fails.
        var before = Environment.GetEnvironmentVariable("LC_ALL");
        try
        {
            Environment.SetEnvironmentVariable("LC_ALL", locale);
            var records = Some(2, "play").ToList();
            // Keeps play 2 out of two countries. The locale sl_SI names one of them, en_GB names
            // another country and C names none, so the last two show both records.
            records[1]["state_exclude"] = new JArray("SI", "AT");
            Catalogue(records);
            Open("play");
            Assert.Equal(shown, Strip.listData.Select(tile => tile.activityID));
        }
        finally
        {
            Environment.SetEnvironmentVariable("LC_ALL", before);
        }
    }

    [Fact]
    public void AGalleryOfOneCategoryBeginsWithWhatCanBePlayedNow()
    {
        // A scene with a gallery of a fixed category, which is set while the scene is built.
        Scenes.Register("Shelf",
            root => root.Child("Shelf").With<GallerySceneController>(gallery => gallery.activityFilter = "play"));
        var records = Some(4, "play").ToList();
        records[1]["__type"] = records[3]["__type"] = "game_template_matching";
        Catalogue(records);
        App.simulateOffline = true;
        Go(() => App.NavigateTo("Shelf"));
        // Play 1 and play 3 work without a network and come first. The two that need files follow.
        Assert.Equal(["play 1", "play 3", "play 4", "play 2"],
            GallerySceneController.GetLastActivities(false, null)!.Select(record => record.Id));
    }

    /// <summary>
    /// Gives the name of the music without its ending, or an empty text if nothing plays or no clip
    /// is set.
    /// </summary>
    static string Music() => Scenes.Find<MusicPlayer>()!._MusicAudioWrapper!.Get<AudioSource>()
        is { IsPlaying: true, Clip: { } music }
        ? Path.GetFileNameWithoutExtension(music.Name)
        : "";

    static IEnumerable<string> After(string id) =>
        GallerySceneController.GetLastActivities(true, App.DataManager.GetActivityDataObject(id))!.Select(record => record.Id);

    /// <summary>
    /// Leaves out backgrounds that are switched off or already destroyed. The last seven characters
    /// of each name are cut off, so that the category is left.
    /// </summary>
    static IEnumerable<string> Backgrounds() =>
        Player.Find("Backgrounds").Children.Where(child => child is { ActiveSelf: true, IsDestroyed: false })
            .Select(child => child.Name[..^7]);

    static void AssertRests(string id) => Assert.Equal(RestingPlace.X, Player.PlaceOf(Tile(id)).X, 1f);
}
