/*
 * Checks the helpers around skeletal figures: sound cues, sequences of animations, a delayed start
 * and the handling of unknown names. Most tests build a figure through Zorla, which puts it into
 * the current scene and runs one step, then let time pass with Player.Wait and read the state of
 * the SkeletonGraphic. Cues arrive through a static event and gather in a list that belongs to the
 * test instance.
 */
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class SkeletalHelperTests : AppTest
{
    readonly List<string> cues = [];

    /// <summary>
    /// The event is static and outlives the test, so Dispose has to take this handler off again;
    /// otherwise it would go on filling the list of a finished test.
    /// </summary>
    public SkeletalHelperTests() => SkeletalAnimationEvent.OnPlaySkeletalEvent.FollowAlways(cues.Add);

    public override void Dispose()
    {
        SkeletalAnimationEvent.OnPlaySkeletalEvent -= cues.Add;
        base.Dispose();
    }

    /// <summary>
    /// Runs build before the figure gets its parent, so that components and their settings are
    /// there when it enters the scene. The step afterwards lets them start.
    /// </summary>
    static SceneObject Zorla(Action<SceneObject> build)
    {
        var zorla = new SceneObject("Zorla").Figure("Zorla");
        build(zorla);
        zorla.SetParent(Scenes.Current.Root);
        Game.Step();
        return zorla;
    }

    [Fact]
    public void CuesReachTheSoundsWithTheirPrefixButNotAtTheVeryStart()
    {
        // Both laughs come soon after their clip begins, the first of them within the silence at the start.
        var zorla =
            Zorla(it => it.With<SkeletalAnimationEvent>(relay => (relay.prefixEventName, relay.startDelay) = ("Farm_", 0.5f)));
        var action = zorla.Add<SkeletalAnimationAction>();
        action.PlayAnimation("laugh");
        Player.Wait(0.6f);
        Assert.Empty(cues);
        // The same clip again, now 0.6 seconds in and past the delay of 0.5: its cue comes through
        // once, with "Farm_" before it.
        action.PlayAnimation("laugh");
        Player.Wait(0.6f);
        Assert.Equal(["Farm_Zorla_Laugh"], cues);
    }

    [Fact]
    public void ASequencePlaysInOrderAndHoldsItsLastAnimation()
    {
        var zorla = Zorla(it => it.With<SkeletalAnimationAction>());
        zorla.Get<SkeletalAnimationAction>()!.PlayAnimationSequence(["wave", "jump", "idle"], loopEnd: true);
        var figure = zorla.Get<SkeletonGraphic>()!;
        Assert.Equal("wave", figure.AnimationName);
        Player.Wait(1.7f);
        Assert.Equal("jump", figure.AnimationName);
        Player.Wait(1.6f);
        Assert.Equal("idle", figure.AnimationName);
        Player.Wait(5);
        // Five seconds on, the entry of the last animation must still be unfinished, which is what
        // loopEnd asks for.
        Assert.False(figure.AnimationState!.GetCurrent(0)!.IsComplete);
    }

    [Fact]
    public void AFigureStandsStillEachTimeItAppears()
    {
        var zorla = Zorla(it => it.With<DelaySkeletalAnimation>());
        // The second round follows a switch off and on, so the pause has to begin anew with each
        // appearance and not just with the first.
        for (var time = 0; time < 2; time++)
        {
            Assert.Equal(0, zorla.Get<SkeletonGraphic>()!.TimeScale);
            Player.Wait(1.1f);
            Assert.Equal(1, zorla.Get<SkeletonGraphic>()!.TimeScale);
            zorla.SetActive(false);
            zorla.SetActive(true);
        }
    }

    [Fact]
    public void AnUnknownAnimationOrSkinIsToldAndTheFigureGoesOn()
    {
        var zorla = Zorla(it => it.With<AnimatedSkeletal>());
        var wrapper = zorla.Get<AnimatedSkeletal>()!;
        wrapper.PlayAnimation("walk", loop: true);
        // On a parallel track "wave" leaves the figure's own AnimationName at "walk", while the
        // wrapper's CurrentAnimation becomes "wave".
        wrapper.PlayAnimation("wave", loop: true, parallelTrack: true);
        Assert.Equal("walk", zorla.Get<SkeletonGraphic>()!.AnimationName);
        Assert.Empty(Errors);

        wrapper.PlayAnimation("fly", loop: true);
        wrapper.SetSkin("Pirate King");
        // Asks for exactly two errors in this order. The refused "fly" must not replace "wave" as
        // the current animation.
        Assert.Collection(Errors, error => Assert.Contains("\"fly\"", error), error => Assert.Contains("\"Pirate King\"", error));
        Assert.Equal("wave", wrapper.CurrentAnimation);
    }
}
