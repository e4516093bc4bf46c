/*
 * Shows motion from several sources on one canvas: particle looks, clips run by an animator, and a
 * van driven by a sequence. A clip is a length and a function of time that sets the state of its
 * object afresh, so it does not depend on the frame rate. The small components at the end keep
 * things going that would otherwise stop: Again replays short effects, GoOn starts the sequence
 * after each pause. Both look for their partner on their own object, so it must be added there
 * too.
 */
using System.Numerics;
using Engine;

namespace Zorla.Desktop;

/// <summary>Everything that moves by itself, side by side.</summary>
static class LookMotion
{
    /// <summary>
    /// One full sine wave fits into the 0.9 seconds, so the size swings between 0.85 and 1.15 and
    /// ends at 1, where it began. If the two lengths differed, the loop would jump.
    /// </summary>
    static readonly MotionClip Pulse = new(0.9f,
        (it, time) => it.Scaled(1 + 0.15f * MathF.Sin(time / 0.9f * MathF.Tau)))
    { Loops = true };

    // Once round itself, in a leap.
    static readonly MotionClip Somersault = new(0.8f, (it, time) =>
    {
        var part = time / 0.8f;
        it.Transform.LocalAngle = -360 * part;
        // A parabola that leaves from 200 and lands there, with its top at half time: 200 + 560 *
        // 0.25 = 340. The 200 must match the height at which Build places the ball.
        it.Transform.AnchoredY = 200 + 560 * part * (1 - part);
    });

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Sky").Stretched().Plain("#7cc9f0");
        board.Child("Grass").At(Anchor.Bottom).Sized(2048, 300).Plain("#a5da7b");

        board.Child("Snow").At(Anchor.TopLeft, 0, 40).Sized(500, 10).Emits(ParticleLook.Snow);
        board.Child("Confetti").At(Anchor.TopRight, -20, 40).Sized(560, 10).Emits(ParticleLook.Confetti);
        board.Child("Bubbles").At(-380, -250).Emits(ParticleLook.SoapBubbles);
        board.Child("Trail").Emits(ParticleLook.SparkleTrail).With<Circling>();
        board.Child("Apple").At(330, -120).Picture("library/fruit/apple")
            .With<Animator>(it => it.Add("Pulse", Pulse)).Emits(ParticleLook.Twinkle);
        board.Child("Stars").At(0, 330).Emits(ParticleLook.StarBurst).With<Again>();
        board.Child("Puff").At(700, -380).Emits(ParticleLook.DustPuff).With<Again>();
        board.Child("Puddle").At(-740, -500).Sized(240, 60).Plain("#6db9e0", cornerRadius: 30).Emits(ParticleLook.Splash)
            .With<Again>();
        // The first clip only lasts 0.6 seconds and moves nothing; the two name each other as next
        // and so alternate for ever.
        board.Child("Ball").At(Anchor.Bottom, -720, 200).Picture("library/toys/ball").Scaled(0.7f)
            .With<Animator>(it => it.Add("Wait", new(0.6f), then: "Leap").Add("Leap", Somersault, then: "Wait"));

        Constellation(board.Child("Stars to join").At(640, 60));
        Road(board.Child("Road").At(-40, -420));
    }

    /// <summary>A drawn line, and a dotted one that shows where to go on.</summary>
    static void Constellation(SceneObject sky)
    {
        Vector2[] stars = [new(-260, -80), new(-120, 60), new(40, -20), new(170, 110), new(300, 0)];
        sky.Child("Drawn").With<Polyline>(it =>
        {
            it.Colour = "#ffd95a";
            it.Width = 14;
            // The solid line takes stars 0 to 3, and the dotted one goes on from star 3, so they
            // meet.
            it.Set(stars.AsSpan(0, 4));
        });
        sky.Child("Hint").With<Polyline>(it =>
        {
            it.Width = 12;
            it.IsDotted = true;
            it.Set(stars[3], stars[4]);
        });
    }

    /// <summary>A time line drives a van along a way, from stop to stop.</summary>
    static void Road(SceneObject road)
    {
        var way = road.Add<Spline>();
        way.Points = [new(-560, 0, 0), new(-280, 70, 0), new(0, -30, 0), new(280, 60, 0), new(560, 0, 0)];
        road.With<Polyline>(it =>
        {
            it.Colour = "#f7f1e3";
            it.Width = 60;
            for (var i = 0; i <= 40; i++)
            {
                // The spline gives places in the world while the line wants its own object's,
                // hence the conversion. The 41 samples include both ends.
                var place = road.Transform.ToLocal(way.PointAt(i / 40f));
                it.Add(new(place.X, place.Y));
            }
        });
        var van = road.Child("Van").Picture("library/vehicles/camper-van").Scaled(0.5f);
        var drive = new MotionClip(4, (it, time) =>
        {
            it.Transform.Position = way.PointAt(time / 4);
            // The direction of travel turned a quarter to the left: on a level stretch, (1, 0)
            // gives (0, 1), and the van stands upright.
            it.Transform.Up = new(-way.TangentAt(time / 4).Y, way.TangentAt(time / 4).X);
        });
        var track = new MotionTrack { Target = van }.Add(0, drive);
        // Each leg takes 1 second up to its pause and GoOn calls Play every 1.6, which leaves the
        // van about 0.6 seconds of rest.
        road.With<SequencePlayer>(it => it.Add(track).PauseAt(1, 2, 3).StartsAtOnce = true).With<GoOn>();
    }

    sealed class Circling : Component
    {
        protected override void OnFrame()
        {
            // The height swings twice as fast as the width, which draws a lying figure of eight
            // around (-60, 60), once in about 2.6 seconds.
            var time = (float)Game.Time * 2.4f;
            Object.At(-60 + 190 * MathF.Sin(time), 60 + 110 * MathF.Sin(2 * time));
        }
    }

    /// <summary>Plays a short effect again and again.</summary>
    sealed class Again : Component
    {
        protected override void OnStart() => Repeat(1.5f, Play);

        void Play() => Get<Particles>()!.Play();
    }

    /// <summary>Lets the van rest at each stop.</summary>
    sealed class GoOn : Component
    {
        protected override void OnStart() => Repeat(1.6f, Drive);

        void Drive() => Get<SequencePlayer>()!.Play();
    }
}
