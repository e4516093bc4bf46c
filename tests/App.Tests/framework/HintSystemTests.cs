/*
 * Follows the hints in one stop of a trip by letting time pass and completing the target. The trip
 * scene is entered first and loads the stop, whose builder hands the hint system and its target to
 * the test.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

public class HintSystemTests : AppTest
{
    [Fact]
    public void AHintComesAWhileAfterTheOneBeforeWasFollowed()
    {
        ActivitySceneController trip = null!;
        HintTarget target = null!;
        HintSystem hints = null!;
        Scenes.Register("Trip", root => trip = root.Child("Controller").Add<ActivitySceneController>());
        Scenes.Register("Stop", root =>
        {
            hints = root.Child("Hints").Add<HintSystem>();
            target = root.Child("Target").Add<HintTarget>();
        });
        Player.Enter("Trip");
        trip.AddScene("Stop");
        trip.LoadScene("Stop");
        Player.WaitUntil(() => Scenes.Current.Name == "Stop", within: 5, what: "the stop is there");

        // The first round counts from the arrival at the stop, the second from the completed
        // target. Both times the hint is absent after 9.5 s and there after 10.5 s.
        for (var time = 0; time < 2; time++)
        {
            Player.Wait(9.5f);
            Assert.False(hints.IsHintActive);
            Player.Wait(1);
            Assert.True(hints.IsHintActive);
            // A target that does not own the active hint must not be able to hide it.
            hints.HideHint(new HintTarget());
            Assert.True(hints.IsHintActive);
            target.Complete();
        }

        // Not even who speaks for ever keeps it away.
        hints.Object.Add<Chatterbox>();
        // Endless speech puts the hint off, but only up to a limit between 19.5 and 20.5 s.
        Player.Wait(19.5f);
        Assert.False(hints.IsHintActive);
        Player.Wait(1);
        Assert.True(hints.IsHintActive);
        Assert.Empty(Errors);
    }

    sealed class Chatterbox : SoundController
    {
        public override bool IsSpeaking => true;
    }
}
