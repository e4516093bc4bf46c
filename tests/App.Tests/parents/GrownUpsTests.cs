/*
 * Tests the area for parents: the gate before it, its settings, downloads, e-mail address and
 * profile, and the ways in and out. EnterArea opens the area, OpenSettings and Open lead to its
 * menus, and Answer responds to the question at the gate. The tests tap or press keys as a user
 * would, then compare the screen with what is really stored: preferences, files and their size, or
 * the volume of the mixer.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Parents;

public class GrownUpsTests : ParentsTest
{
    static IPlayerPrefsManager Preferences => App.PlayerPrefsManager;

    [Fact]
    public void AParentSeesToTheFiveThingsThatBringOneHere()
    {
        EnterArea();

        // Switch something off.
        OpenSettings();
        Player.Tap("AdvancedSettingsMenu/Autoplay");
        // The switch works at once, without a button to confirm it, and its label has to agree
        // with the stored value.
        Assert.False(Preferences.CanAutoPlayVideo);
        Assert.Equal("Off", Player.Find<Text>("Autoplay/State").Content);

        // Free some room.
        Open("Downloads");
        Player.Tap("Download All");
        // The same button closes the window and tells the state: its label turns to DONE when the
        // last game has been dealt with.
        Player.WaitUntil(() => Player.Find<Text>("Downloading All/Close/Label").Content == "DONE", within: 60);
        Assert.StartsWith("All games are here now!", Player.Find<Text>("Downloading All/Words").Content);
        Player.Tap("Downloading All/Close");
        Player.Wait(1);
        var before = App.StorageController.StorageControllerCore.GetActivityDirectoryFileSize();
        // The row is kept in a variable, because the check below asks whether this very one is
        // gone.
        var game = Player.FindAll("List/Game")[1];
        Player.Tap(game);
        Player.Wait(0.3f);
        // The tap on the row comes first and needs a moment before its Delete button can be used.
        Player.Tap(game.FindChild("Delete")!);
        Player.Wait(0.3f);
        Assert.True(game.IsDestroyed);
        var after = App.StorageController.StorageControllerCore.GetActivityDirectoryFileSize();
        Assert.True(after < before);
        // The figure on the screen must follow the deletion at once, and is worked out from the
        // size on the disk.
        Assert.Equal(StorageDisplay.Describe(after), Player.Find<Text>("DownloadedActivityManagerMenu/Room Taken").Content);

        // Keep a film for a journey.
        Player.Tap("DownloadedActivityManagerMenu/Films");
        Player.WaitUntil(() => Scenes.Current.Name == GalleryItemController.DownloadGallery
            && !AppController.sceneTransitionInProgress);
        Player.Wait(1);
        Player.Tap(Player.FindAll("Fetch")[0]);
        // The first Fetch button on the page is the one of video-1.
        Player.WaitUntil(() => App.StorageController.StorageControllerCore.IsVideoAssetDownloaded("video-1"));
        Player.Wait(1);

        // Find the version, and leave.
        Player.Tap("Top Menu/Back");
        Player.WaitUntil(() => Scenes.Current.Name == ConfigurationSceneController.SceneName
            && !AppController.sceneTransitionInProgress);
        Player.Wait(0.5f);
        Player.Tap("ConfigMenu/About");
        Player.Wait(1);
        // Whether the gate asks again after the way through the gallery is left open, so it is
        // answered if it shows.
        if (Player.Sees("Parental Gate/Card"))
            Answer();
        Assert.Contains(App.MiscNativeSupport.GetApplicationVersion(), Player.Find<Text>("AboutPage/Version").Content);
        Player.Tap("AboutPage/Back");
        Player.Tap("Top Menu/Back");
        Player.WaitUntil(() => Scenes.Current.Name == Outside);
        Assert.Empty(Errors);
    }

    [Fact]
    public void ChildrenCanBringTheSoundBackButNotSilenceTheApp()
    {
        EnterArea();
        Player.Tap("ConfigMenu/Sound");
        Player.Wait(1);
        // The tap alone changes nothing: silence needs an answer at the gate, while the second tap
        // below brings the sound back without one.
        Assert.Equal(1, Mixer.Volume);
        Answer();
        Assert.Equal(0, Mixer.Volume);
        Player.Tap("ConfigMenu/Sound");
        Assert.Equal(1, Mixer.Volume);
    }

    [Fact]
    public void NobodyGetsAroundTheGate()
    {
        EnterArea();

        // Two fingers at once, and tapping on while the gate comes.
        Player.DragTogether(0.05f, [Player.PlaceOf("ConfigMenu/Settings")], [Player.PlaceOf("ConfigMenu/About")]);
        // The place is tapped and not the button, so the later taps hit whatever covers it by
        // then.
        for (var tap = 0; tap < 10; tap++)
            Player.Tap(Player.PlaceOf("ConfigMenu/Settings"));
        Player.Wait(1);
        AssertOutside();

        // Keys, before the gate and while it stands there.
        foreach (var key in Enum.GetValues<Key>())
        {
            // Each key is held for a tenth of a second, so that the game sees it go down and up in
            // different steps.
            Input.SetKey(key, true);
            Player.Wait(0.1f);
            Input.SetKey(key, false);
        }
        Player.Wait(2);
        // They may have led back to where the child came from.
        if (Scenes.Current.Name != ConfigurationSceneController.SceneName)
            EnterArea();
        AssertOutside();

        // A wrong answer three times.
        Player.WaitForEnd("Parental Gate/Card");
        Player.Wait(1.5f);
        Player.Tap("ConfigMenu/Settings");
        // An answer of 5 is too young for the gate. After the third one it closes by itself.
        for (var attempt = 0; attempt < 3; attempt++)
            Answer(age: 5);
        Player.WaitForEnd("Parental Gate/Card");
        AssertOutside();
        Player.Wait(1.5f);

        // A link that takes the area away under the gate: whoever answers now is not led anywhere.
        Player.Tap("ConfigMenu/Settings");
        Player.Wait(1);
        // The link loads the same scene again, so the area that asked for the gate is replaced
        // while the gate is still open.
        DeepLinkHandler.Instance.OnDeepLinkActivated("zorla://open?scene=" + ConfigurationSceneController.SceneName);
        Player.Wait(1);
        AssertOutside();
        // The right answer now belongs to an area that is gone. The new one must stay at its first
        // menu.
        Answer();
        Assert.True(Area.configMenu.IsActive);
        Assert.Empty(Errors);

        // Outside means that the first menu is up and that neither the settings nor the page about
        // the app is open.
        void AssertOutside()
        {
            Assert.True(Area.configMenu.IsActive);
            Assert.False(Area.advancedMenu.IsActive || Area.aboutPage.IsActive);
        }
    }

    [Fact]
    public void WhatCameWithTheAppNeedsNoFetching()
    {
        EnterArea(hasService: false);
        OpenSettings();
        Assert.True(Player.Sees("AdvancedSettingsMenu/Autoplay"));
        // These rows deal with fetched files and have no use when everything is part of the app.
        foreach (var row in new[] { "Mobile Data", "Delete Everything", "Downloads" })
            Assert.False(Player.Sees("AdvancedSettingsMenu/" + row), row);
    }

    [Fact]
    public void WhoDownloadsAllHearsWhatIsMissingAndCanCancelAndDeleteAll()
    {
        EnterArea();
        OpenSettings();
        Open("Downloads");

        // Nothing can be written where the games belong.
        TakeFilesAway();
        // An empty file takes the name of the folder for the games, so the folder cannot be made
        // and each transfer fails.
        var inTheWay = Path.Combine(App.StorageController.StorageControllerCore.LocalDataDirectoryPath, "activity");
        File.WriteAllText(inTheWay, "");
        Player.Tap("Download All");
        Player.WaitUntil(IsDone, within: 60);
        // A failure does not stop the round: it runs to its end and then tells how many games are
        // missing, and which.
        Assert.Matches("^Done downloading activities!\n\\d+ could not be fetched: ", Words());
        Player.Tap("Downloading All/Close");
        Player.Wait(1);

        // Frees the name again, so that the second round can write.
        File.Delete(inTheWay);
        Player.Tap("Download All");
        // Long enough for some games to arrive, but too short for the whole list.
        Player.Wait(0.6f);
        Player.Tap("Downloading All/Close");
        // While the round is running this button cancels it, and the window stays until the label
        // has changed.
        Player.WaitUntil(IsDone);
        Assert.Equal("Done downloading activities!", Words());
        // At least one game came before the cancelling and is kept, so there is something to
        // delete below.
        Assert.InRange(Player.FindAll("List/Game").Count, 1, 45);
        Player.Tap("Downloading All/Close");
        Player.Wait(1);

        Player.Tap("DownloadedActivityManagerMenu/Delete All");
        Player.Wait(1);
        Player.Tap("Delete Games/Delete");
        Player.Wait(1.5f);
        Assert.Empty(Player.FindAll("List/Game"));
        Assert.True(Player.CanReach("Download All"));

        static bool IsDone() => Player.Find<Text>("Downloading All/Close/Label").Content == "DONE";
        static string Words() => Player.Find<Text>("Downloading All/Words").Content;
    }

    [Fact]
    public void AnAddressIsKeptHereAndCanBeTakenAwayAgain()
    {
        EnterArea();
        OpenSettings();
        Open("E-mail");
        Player.Tap("Address");
        Write("parent@example");
        Player.Tap("Agreement");
        Player.Tap("Confirm");
        // The address has no ending yet, so it is refused even though the agreement is ticked.
        Assert.Equal("", Preferences.EmailAddress);
        Assert.True(Area.manageEmailsMenu.Get<ManageEmailsController>()!.emailValidationText.Enabled);

        Player.Tap("Address");
        Write(".org");
        Player.Tap("Confirm");
        Assert.Equal("parent@example.org", Preferences.EmailAddress);
        Player.Wait(1);
        Player.Tap("Address");
        Write(".net");
        // Cancel drops the .net that was typed, and the menu shows the stored address when it
        // opens again.
        Player.Tap("ManageEmailMenu/Cancel");

        Open("E-mail");
        Player.Wait(1);
        Assert.Equal("parent@example.org", Player.Find<TextInput>("Address").Content);
        Player.Tap("Address");
        Press(Key.SelectAll);
        Press(Key.Backspace);
        // An empty address is accepted while one is stored, and takes it away.
        Player.Tap("Confirm");
        Assert.Equal("", Preferences.EmailAddress);
        Player.Wait(1);
        // With the address the agreement goes too, and with nothing stored or typed there is
        // nothing to confirm.
        Assert.False(Player.Sees("Agreement/Ticked"));
        Assert.False(Player.Find<Button>("Confirm").IsInteractable);
        Player.Tap("ManageEmailMenu/Cancel");
        Assert.True(Area.advancedMenu.IsActive);

        static void Write(string text)
        {
            // The wait gives the field a step in which it takes up the typed text.
            Input.Type(text);
            Player.Wait(0.1f);
        }
    }

    [Fact]
    public void WhatWasPlayedIsForgottenOnceAParentAsksForIt()
    {
        Enter(AppObjects.MapScene);
        Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
        // Starts one activity, so that there is something to forget.
        App.NavigateToActivityScene(App.DataManager.GetActivityDataObject("memory-2"), true, false);
        Player.WaitUntil(() => Scenes.Current.Name == "MemoryPairs" && !AppController.sceneTransitionInProgress);
        EnterArea(hasService: false);
        OpenSettings();
        Open("Family");
        Player.Tap("ManageProfileMenu/Update");
        Assert.Equal("Little Animals", Scenes.Find<ManageProfilesController>()!.favouritesText.Content);

        Player.Tap("Forget");
        Player.Tap("ManageProfileMenu/Update");
        // Forget alone has no effect: Update needs the agreement as well, which is ticked next.
        Assert.NotEmpty(App.GetFavourites());
        Player.Tap("Agreement");
        Player.Tap("ManageProfileMenu/Update");
        Assert.Empty(App.GetFavourites());
        // The disk takes its own time, in which a test makes any number of steps.
        Assert.True(SpinWait.SpinUntil(IsForgotten, TimeSpan.FromSeconds(60)));
        Assert.True(Area.advancedMenu.IsActive);

        static bool IsForgotten()
        {
            // Each look at the file also moves the game one step on, as the writing may depend on
            // it.
            Game.Step();
            // Reads the file itself, as the favourites in memory are empty before the disk has
            // caught up.
            return !File.ReadAllText(AppFolders.PreferencesFile).Contains("memory-2");
        }
    }

    [Fact]
    public void BehindTheGateTheKeyboardReachesEverything()
    {
        EnterArea();
        Press(Key.Tab);
        Press(Key.Tab);
        Press(Key.Enter);
        Player.Wait(1);
        Assert.True(Player.Sees("Parental Gate/Card"));
        // The frame marks what the keyboard has chosen. It is hidden under the gate and comes back
        // at the end of it.
        Assert.False(Player.Sees("Keyboard/Frame"));
        Press(Key.Back);
        Player.WaitForEnd("Parental Gate/Card");
        Assert.True(Player.Sees("Keyboard/Frame"));

        OpenSettings();
        Press(Key.Tab);
        Press(Key.Tab);
        Press(Key.Enter);
        Assert.False(Preferences.CanAutoPlayVideo);
        // The arrows go by place: Down leads from Autoplay to Mobile Data, and Right from there to
        // the e-mail address.
        Press(Key.Down);
        Press(Key.Enter);
        Assert.False(Preferences.IsCellularDataAllowed);
        Press(Key.Right);
        Press(Key.Enter);
        Assert.True(Area.manageEmailsMenu.IsActive);
        // The number of fields before the address is not fixed here, so Tab is pressed until a
        // text field has the focus.
        while (TextInput.Focused == null)
            Press(Key.Tab);
        Input.Type("me");
        Player.Wait(0.1f);
        // Leaves the field for another element, and what was typed has to stay.
        Press(Key.Down);
        Assert.Equal("me", Player.Find<TextInput>("Address").Content);
        Assert.Null(TextInput.Focused);
        // Back climbs one level at a time, from the address to the settings and then to the first
        // menu.
        Press(Key.Back);
        Assert.True(Area.advancedMenu.IsActive);
        Press(Key.Back);
        Assert.True(Area.configMenu.IsActive);
    }
}
