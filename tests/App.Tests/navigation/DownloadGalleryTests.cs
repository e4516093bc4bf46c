/*
 * Runs the gallery of films to keep through a player that taps and waits. The constructor enters
 * the scene and lets the transition end, so every test begins with tiles that can be tapped.
 * Controls finds the buttons of a film's tile, and IsKept asks the storage rather than the screen.
 * The tests compare these two views with the static counter currentDownloads, which has to return
 * to zero after each transfer.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Navigation;

/// <summary>Plays with the films that the app brings along.</summary>
public class DownloadGalleryTests : AppTest
{
    const string Film = "video-1";

    public DownloadGalleryTests()
    {
        Enter(GalleryItemController.DownloadGallery);
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        Player.Wait(1);
    }

    /// <summary>
    /// Looks the tile up again on each call and throws if no tile has the film.
    /// </summary>
    static SceneObject Controls(string film) =>
        Scenes.FindAll<GalleryItemController>().Find(tile => tile.data!.Id == film)!.DownloadableUI!.Object;

    static bool IsKept(string film) => App.StorageController.StorageControllerCore.IsVideoAssetDownloaded(film);

    [Fact]
    public void AFilmIsFetchedAndTakenAwayAgain()
    {
        Player.Tap(Controls(Film).FindBelow("Fetch")!);
        Player.WaitUntil(() => IsKept(Film));
        Player.Wait(1);
        Assert.True(App.DataManager.GetActivityDataObject(Film)!.IsAvailableOffline());
        Assert.Equal(0, DownloadableGalleryUI.currentDownloads);

        Player.Tap(Controls(Film).FindBelow("Remove")!);
        Player.Wait(1);
        // Keep closes the question and leaves the file where it is.
        Player.Tap("Answers/Keep");
        Player.Wait(1);
        Assert.True(IsKept(Film));

        Player.Tap(Controls(Film).FindBelow("Remove")!);
        Player.Wait(1);
        Player.Tap("Answers/Remove");
        // Choosing Remove is not enough: the film stays until Answer has satisfied the gate.
        Assert.True(IsKept(Film));
        Answer();
        Assert.False(IsKept(Film));
        Assert.True(Controls(Film).FindBelow("Fetch")!.IsActive);
        Assert.Empty(Errors);
    }

    [Fact]
    public void OnlyGrownUpsAgreeToWhatCanCostMoney()
    {
        var hasAgreed = false;
        DataDownloadConfirmationModalController.instance!.ShowDataDownloadConfirmation(() => hasAgreed = true, null);
        Player.Wait(1);
        Player.Tap("Mobile Data/Fetch");
        Player.Wait(1);
        // The tap on Fetch opens the gate, and the callback runs once that is answered.
        Assert.False(hasAgreed);
        Answer();
        Assert.True(hasAgreed);
    }

    [Fact]
    public void AFilmThatIsTakenAwayWithoutTheNetworkStillAnswers()
    {
        Player.Tap(Controls(Film).FindBelow("Fetch")!);
        Player.WaitUntil(() => IsKept(Film));
        Player.Wait(1);
        // Set after the film has come, so that its removal is what happens offline.
        App.simulateOffline = true;
        Player.Tap(Controls(Film).FindBelow("Remove")!);
        Player.Wait(1);
        Player.Tap("Answers/Remove");
        Answer();
        Assert.False(Controls(Film).FindBelow("Remove")!.IsActive);
        Player.Tap(Controls(Film));
        Player.WaitFor("Offline/NextButton");
    }

    [Fact]
    public void ATransferGoesOnWithoutTheGalleryAndOneThatFailsCanBeTriedAgain()
    {
        Player.Tap(Controls(Film).FindBelow("Fetch")!);
        // The transfer must not depend on its buttons: it ends and lowers the counter without
        // them.
        Controls(Film).Destroy();
        Player.WaitUntil(() => IsKept(Film));
        Assert.Equal(0, DownloadableGalleryUI.currentDownloads);

        var other = (IVimeoDataObject)App.DataManager.GetActivityDataObject("video-2")!;
        var address = other.VimeoId;
        // An unknown id makes the transfer fail, and the real one is put back below for the second
        // attempt.
        other.VimeoId = "nowhere";
        Player.Tap(Controls(other.Id).FindBelow("Fetch")!);
        Player.Wait(1);
        Assert.False(IsKept(other.Id));
        Player.Tap("Film Missing/NextButton");
        Player.Wait(1);
        other.VimeoId = address;
        Player.Tap(Controls(other.Id).FindBelow("Fetch")!);
        Player.WaitUntil(() => IsKept(other.Id));
        Assert.Equal(0, DownloadableGalleryUI.currentDownloads);
    }
}
