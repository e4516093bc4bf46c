/*
 * Feeds messages built from JSON to the trigger controller and checks which of them appear, in
 * what order, how long they rest and for which versions. Add collects them in popUps, and Begin
 * hands the list over and initializes the controller, which stands for one start of the app.
 * TriggerEvent shows something only after that. The tests answer through the buttons, where Answer
 * carries action 1 and Right Answer action 2.
 */
using Engine;
using Newtonsoft.Json.Linq;
using QUIB.Framework;

namespace App.Tests.Shell;

public class PopUpTests : ShellTest
{
    const string Trigger = "config_parent_gate";

    readonly List<PopUpDataObject> popUps = [];

    public PopUpTests() => StartToMap();

    static InAppEventTriggerController Triggers => InAppEventTriggerController.Instance;

    [Fact]
    public void OneMessageFollowsTheOtherUntilSomebodyGoesWhereItLeads()
    {
        Add("first", ("action_2_type", "hide"), ("action_1_type", "exit"), ("action_1_text", "Fine"));
        Add("second", ("action_1_type", "exit"), ("action_2_type", "scene"), ("action_2_value", Gallery));
        Add("third", ("action_1_type", "exit"), ("action_2_type", "hide"));
        // Nothing has been handed over yet, so the event finds no message.
        Triggers.TriggerEvent(Trigger);
        Player.Wait(1);
        Assert.False(Player.Sees("Message Screen"));

        Begin();
        Triggers.TriggerEvent(Trigger);
        Player.Wait(1);
        Assert.Equal("Fine", Player.Find<Text>("Message Screen/Answer").Content);
        Assert.True(Player.Find<AudioSource>("Message Screen").IsPlaying);
        // Leaving the first message brings up the second without another event.
        Player.Tap("Message Screen/Answer");
        Player.Wait(1.5f);
        Player.Tap("Message Screen/Right Answer");
        Arrive(Gallery);
        Player.Wait(1);
        Assert.False(Player.Sees("Message Screen"));
        // Going to the gallery drops what was still waiting, so the third message does not count
        // as seen.
        Assert.Equal(0, App.PlayerPrefsManager.GetPopUpSeenCount("third"));
    }

    [Fact]
    public void AMessageRestsForAsManyStartsAsItSays()
    {
        // Delayed means that the rest comes first: with a frequency of 2 it skips the first start,
        // shows on the second, rests on the third and shows on the fourth.
        Add("often", ("trigger_frequency", "2"), ("frequency_delay", "delayed"), ("action_1_type", "exit"),
            ("action_2_type", "hide"));
        // Its first action ends it for good, so it appears on the first start only.
        Add("once", ("action_1_type", "exit"), ("action_1_kills_popup", "yes"), ("action_2_type", "hide"));
        // Select runs its body while Assert.Equal reads the results, so each entry stands for one
        // start, in order.
        Assert.Equal(["once", "often", "", "often", ""], Enumerable.Range(0, 5).Select(_ =>
        {
            Begin();
            Triggers.TriggerEvent(Trigger);
            Player.Wait(1);
            if (!Player.Sees("Message Screen"))
                return "";
            // A message that has just been shown has its rest set back to the full frequency. The
            // seen count rules out one that has the full rest but was never shown.
            var shown = popUps.Find(popUp => App.PlayerPrefsManager.GetPopUpCoolDown(popUp.Id) == popUp.triggerFrequency
                && App.PlayerPrefsManager.GetPopUpSeenCount(popUp.Id) > 0)!.Id;
            Player.Tap("Message Screen/Answer");
            Player.Wait(1.5f);
            return shown;
        }));
    }

    /// <summary>
    /// The rows fit an app of version 1.0.0. Both limits belong to the range, and a limit that is
    /// no version shows nothing.
    /// </summary>
    [Theory]
    [InlineData("0.9.0", "1.0.0", true)]
    [InlineData("1.0.0", "1.0.0", true)]
    [InlineData("1.0.1", "2.0.0", false)]
    [InlineData("0.1.0", "0.9.9", false)]
    [InlineData("soon", "2.0.0", false)]
    public void OnlyVersionsOfTheAppThatItIsMeantForShowIt(string min, string max, bool shows)
    {
        Add("news", ("min_build", min), ("max_build", max));
        Assert.Equal(shows,
            popUps[0].IsEventOn(DateTime.Now, restrictDate: false, restrictPlatform: false, restrictVersion: true));
    }

    void Add(string id, params (string Key, string Value)[] values)
    {
        var json = new JObject
        {
            ["id"] = id,
            ["trigger_event"] = Trigger,
            ["backing_image"] = new JObject { ["http"] = "https://content.invalid/thumbs/video-1" },
            ["display_audio"] = new JObject { ["http"] = "https://content.invalid/sorting/VOintro01" },
        };
        // These come after the common fields, so a test can replace one of those as well.
        foreach (var (key, value) in values)
            json[key] = value;
        popUps.Add(new(json));
    }

    void Begin()
    {
        Triggers.Source = () => popUps;
        Triggers.Initialize();
    }
}
