/*
 * Checks what the app has in place once it is started: one controller, links and versions, the
 * console, stored values and analytics. Each test starts the app through PlatformTest and reads
 * results from the controller or from the log lines gathered there. Analytics services send
 * nothing here but write a line for each event, which Noted picks out by purpose.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;
using QUIB.Framework;

namespace App.Tests.Platform;

public class StartUpTests : PlatformTest
{
    [Fact]
    public void TheFirstControllerStaysAndLaterOnesRemoveThemselves()
    {
        // The registry is given by its short type name, and the resolved factory proves that it
        // was found by it.
        var app = Start(it => it.customIoCRegistry = typeof(ZorlaIoCRegistry).Name);
        Assert.NotNull(app.Container.Resolve<IZorlaDataObjectsFactory>());

        // Enters the scene again with another controller, which has to give way to the first.
        Start();

        Assert.Same(app, AppController.Instance);
        Assert.Single(Scenes.FindAll<AppController>(inactive: true));
        Assert.Equal("Start", app.currentSceneName);
        Assert.Empty(Errors);
    }

    [Theory]
    [InlineData(TargetEnvironment.Dev, "https://dev.example.com/a")]
    [InlineData(TargetEnvironment.Stage, "https://staging.example.com/a")]
    [InlineData(TargetEnvironment.Production, "https://example.com/a")]
    public void LinksLeadToTheSiteOfTheBuild(TargetEnvironment environment, string link)
    {
        var app = Start();
        // The target is stored as a number, hence the cast.
        app.PlayerPrefsManager.SetScriptingSymbol("TARGETED_CMS", (int)environment);
        Assert.Equal(link, app.GenerateEnvironmentSpecificLink("example.com/a"));
    }

    /// <summary>
    /// As text "1.10.0" would come before "1.9.9" and ask for an update; as numbers 10 is above 9.
    /// Equal versions need none.
    /// </summary>
    [Theory]
    [InlineData("1.2.3", "1.3.0", true)]
    [InlineData("1.10.0", "1.9.9", false)]
    [InlineData("1.2.3", "1.2.3", false)]
    public void VersionsAreComparedByNumber(string current, string minimum, bool isRequired) =>
        Assert.Equal(isRequired, AppController.IsUpdateRequired(current.Split('.'), minimum.Split('.')));

    [Fact]
    public void ConsoleLinesOfAnyThreadReachTheLog()
    {
        Start();
        // Has no line end, so it must wait and reach the log as one line together with the next
        // call.
        Console.Write("half a ");
        Console.WriteLine("line");
        var thread = new Thread(() => Console.WriteLine("{0} hedgehogs", 3));
        thread.Start();
        // Without the wait the assertions could run before the other thread has written.
        thread.Join();

        Assert.Contains("info half a line", Lines);
        Assert.Contains("info 3 hedgehogs", Lines);
    }

    [Fact]
    public void WhatIsStoredInOneRunIsThereInTheNext()
    {
        string folder = Directory.CreateTempSubdirectory("zorla-").FullName;
        try
        {
            // Set before the start, so that both runs store and read in the same folder.
            AppFolders.Root = folder;
            Start().PlayerPrefsManager.EmailAddress = "a@example.com";
            Preferences.SetInt("FuzzyFelt/Farm/Background", 2);
            Steps(1);
            // Ends the first run, so the values read below have to come from the folder.
            Game.Reset();

            Assert.Equal("a@example.com", Start().PlayerPrefsManager.EmailAddress);
            Assert.Equal(2, Preferences.GetInt("FuzzyFelt/Farm/Background"));
        }
        finally
        {
            // The run ends before its folder is taken away.
            Game.Reset();
            AppFolders.Root = null;
            Directory.Delete(folder, recursive: true);
        }
    }

    [Fact]
    public void EventsWaitForAllAnalyticsServicesAndArriveInOrder()
    {
        // One service is limited to Trigger events, the other takes them all. That is why the
        // first list below has six entries and the second only the two sent as Trigger.
        var app = Start(build: root => root.Child("Analytics")
            .With<AnalyticsInitializer>()
            .With<AnalyticServicesEventsBroadcaster>()
            .With<AnalyticsServiceSwrve>()
            .With<AnalyticsServiceFirebase>(service => service.AllowedAnalyticsEventTypes = AnalyticsEventType.Trigger));
        Steps(2);
        // The name arrives in small letters with underscores, as "pop_up_revealed".
        app.AnalyticsManager.LogEvent("Pop Up Revealed", new() { ["A b"] = "Level 2" }, AnalyticsEventType.Trigger);
        app.AnalyticsManager.StartTimedEvent("play", AnalyticsEventType.Trigger);
        Seconds(2);
        // No parameter was passed for "play", yet one is noted: it is added by the timing.
        app.AnalyticsManager.StopTimedEvent("play");

        Assert.Equal(
        [
            "environment is prod",
            "app_bundle_version is 10000",
            "taxonomy_version is 1.0.0",
            "app_open, 0 parameters",
            "pop_up_revealed, 1 parameters",
            "play, 1 parameters",
        ], Noted("messages"));
        Assert.Equal(["pop_up_revealed, 1 parameters", "play, 1 parameters"],
            Noted("statistics"));
    }

    IEnumerable<string> Noted(string purpose)
    {
        var beginning = $"note Noted for {purpose}, not sent: ";
        return Lines.Where(line => line.StartsWith(beginning)).Select(line => line[beginning.Length..]);
    }
}
