/*
 * Plays timeline clips step by step and compares what they do to scene objects with worked-out
 * values. One test puts a tween track and an event track on the same SequencePlayer, looks at the
 * thing halfway through and again after the end. The other rebinds some of four tracks to another
 * object and reads every track's target.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class SequenceTests : AppTest
{
    /// <summary>
    /// Runs from 0 at the start to 1 at the end, so half of the clip's time should give about half
    /// of the way.
    /// </summary>
    static readonly Curve Even = new((0, 0), (1, 1));

    static SceneObject Root => Scenes.Current.Root;

    [Fact]
    public void AThingMovesShakesAndSpinsAndEndsExactlyThere()
    {
        var thing = Root.Child("Thing");
        var end = Root.Child("End");
        end.Transform.Position = new(8, 0, 0);
        var calls = new List<string>();
        var events = new EventsTimelineClip { Start = 1, Length = 0.5f };
        events.timelineEventPause += () => calls.Add("pause");
        events.timelineEventPlay += () => calls.Add("play");
        var track = new TimelineTweenTrack
        {
            Clips =
            {
                new TimelineTweenClip
                {
                    Length = 2, shake = 3, shakeSpeed = 1, spin = 90, animCurve = Even,
                    objectTransform = thing, startPositionTransform = Root.Child("Start"), endPositionTransform = end,
                },
            },
        };
        var player = Root.Child("Film").With<SequencePlayer>().Get<SequencePlayer>()!;
        player.Add(track).Add(new SequenceTrack { Clips = { events } }).Play();

        var highest = 0f;
        // Sixty steps bring the two-second clip to about its middle: X is near 4 of 8, the pause
        // at 1 is due, the play at 1 + 0.5 is not.
        for (var step = 0; step < 60; step++)
        {
            Game.Step();
            // The shake may lift the thing between 0 and 3 but not push it below its path.
            Assert.InRange(thing.Transform.Y, -0.001f, 3.001f);
            highest = MathF.Max(highest, thing.Transform.Y);
        }
        Assert.InRange(thing.Transform.X, 3.9f, 4.1f);
        // Up turns with it.
        Assert.InRange(highest, 2.7f, 3);
        Assert.Equal(["pause"], calls);
        // Goes past both the event's end at 1.5 and the tween's end at 2, where no rest of the
        // shake may remain.
        Player.Wait(1.2f);
        Assert.Equal((new Vector3(8, 0, 0), 90f), (thing.Transform.Position, thing.Transform.Angle));
        Assert.Equal(["pause", "play"], calls);
    }

    [Fact]
    public void OnlyTheChosenTracksActOnAnotherObject()
    {
        var player = Root.Child("Film").With<SequencePlayer>().Get<SequencePlayer>()!;
        for (var i = 0; i < 4; i++)
            player.Add(new SequenceTrack());
        var other = Root.Child("Other");
        var rebinder = new TImeLineRebinder { director = player, trackIndexs = [0, 2] };
        Root.Child("Rebinder").With(rebinder);
        rebinder.RebindIndexes(other);
        Assert.Equal([null, other, null, other], player.Tracks.Select(track => track.Target));
    }
}
