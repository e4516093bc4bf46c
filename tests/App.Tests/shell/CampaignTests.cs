/*
 * Puts a fake campaign service behind the controller and plays the service's part through the
 * listeners that the controller hands to Start. Button actions are checked by the campaign that
 * ends up in Shown, message events by whether the map can still be touched. Triggers have no such
 * output, so Listen gathers their names from the log into reported.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework.CampaignTrigger;

namespace App.Tests.Shell;

public class CampaignTests : ShellTest
{
    readonly Service service = new();
    readonly List<string> reported = [];

    public CampaignTests()
    {
        StartToMap();
        // The client has to be in place before the initializer is added, because Buttons and
        // Messages stay null until Start has been called on it.
        SwrveCampaignController.Instance!.Client = service;
        Scenes.Current.Root.Child("Account").With(new SwrveInitializer
        {
            sandboxAppID = 1, sandboxApiKey = "sandbox", productionAppID = 2, productionApiKey = "production",
        });
        Log.Written += Listen;
    }

    public override void Dispose()
    {
        // The log outlives the test, so a handler left behind would go on filling the list of a
        // finished one.
        Log.Written -= Listen;
        base.Dispose();
    }

    /// <summary>
    /// Only campaign 12 exists, so 13 leaves Shown at 0. The same key given twice leads nowhere,
    /// and a bare parentallock without a value does not ask for the gate.
    /// </summary>
    [Theory]
    [InlineData("swrve://x?campaignid=12", 12)]
    [InlineData("swrve://x?campaignid=12&parentallock", 12)]
    [InlineData("swrve://x?campaignid=0", 0)]
    [InlineData("swrve://x?campaignid=13", 0)]
    [InlineData("swrve://x?campaignid=12&campaignid=12", 0)]
    [InlineData("nonsense", 0)]
    public void AButtonLeadsToACampaignThatExists(string action, int shown)
    {
        service.Buttons.OnAction(action);
        Assert.Equal(shown, service.Shown);
        Assert.Empty(Errors);
    }

    /// <summary>
    /// Nothing is shown until the gate is answered. The file address shows no campaign even after
    /// that.
    /// </summary>
    [Theory]
    [InlineData("swrve://x?campaignid=12&parentallock=True", 12)]
    [InlineData("file:///etc/passwd", 0)]
    public void WhatLeadsElsewhereAsksForAGrownUpFirst(string action, int shown)
    {
        service.Buttons.OnAction(action);
        Assert.Equal(0, service.Shown);
        Answer();
        Assert.Equal(shown, service.Shown);
    }

    [Fact]
    public void UnderACampaignNothingCanBeTouched()
    {
        Player.Wait(1);
        Assert.True(Player.CanReach("To Gallery"));
        service.Messages.OnShow();
        Player.Wait(0.1f);
        Assert.False(Player.CanReach("To Gallery"));
        service.Messages.OnDismiss();
        Player.Wait(0.1f);
        Assert.True(Player.CanReach("To Gallery"));
    }

    [Fact]
    public void MomentsAreReportedOnceTheyLast()
    {
        var screen = Scenes.Current.Root.Child("Screen");
        // The object's name and the event name together make trigger.rest_map, due after 2 and
        // again after 4 seconds without input.
        screen.Child("Rest")
            .With<CampaignTriggerNoInputDetected>(rest => (rest._timeStamps, rest._triggerEventName) = ([2, 4], "map"));
        var panel = screen.Child("News").With<CampaignTriggerOnEnabledSceneObject>();
        Player.Wait(0.5f);
        // The panel was on for only half a second, too short to be reported. At 1.5 seconds the
        // first rest is not due either.
        panel.SetActive(false);
        Player.Wait(1);
        Assert.Empty(reported);

        panel.SetActive(true);
        // This brings the time without input to 4.5 seconds, past both marks, and the panel's own
        // report falls between them.
        Player.Wait(3);
        Assert.Equal(["trigger.rest_map", "trigger.load_news", "trigger.rest_map"], reported);
        // The page is left at once, before its load counts, so the number of reports stays at
        // three.
        screen.Child("Page").With<CampaignTriggerOnPageLoad>();
        Player.Tap("To Gallery");
        Arrive(Gallery);
        Player.Wait(1);
        Assert.Equal(3, reported.Count);
    }

    void Listen(string level, string text)
    {
        // The name is what stands between this beginning and the first comma. Other log lines are
        // passed over.
        const string Beginning = "Noted for messages, not sent: trigger.";
        if (text.StartsWith(Beginning))
            reported.Add("trigger." + text[Beginning.Length..].Split(',')[0]);
    }

    sealed class Service : ICampaignClient
    {
        public int Shown { get; private set; }
        public SwrveButtonListener Buttons { get; private set; } = null!;
        public SwrveMessageListener Messages { get; private set; } = null!;
        public IReadOnlyList<Campaign> MessageCenterCampaigns => [new(12)];

        public void Start(int appID, string apiKey, CampaignConfiguration configuration) =>
            (Buttons, Messages) = (configuration.ButtonListener, configuration.MessageListener);

        public void ShowQueued(Campaign campaign) => Shown = campaign.Id;
    }
}
