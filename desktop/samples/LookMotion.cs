using Engine;

namespace Zorla.Desktop;

/// <summary>Everything that moves by itself, side by side.</summary>
static class LookMotion
{
    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Sky").Stretched().Plain("#7cc9f0");
        board.Child("Grass").At(Anchor.Bottom).Sized(2048, 300).Plain("#a5da7b");

        board.Child("Snow").At(Anchor.TopLeft, 0, 40).Sized(500, 10).With<Particles>(it => it.Look = ParticleLook.Snow);
        board.Child("Confetti").At(Anchor.TopRight, -20, 40).Sized(560, 10).With<Particles>(it => it.Look = ParticleLook.Confetti);
        board.Child("Bubbles").At(-380, -250).With<Particles>(it => it.Look = ParticleLook.SoapBubbles);
        board.Child("Trail").With<Particles>(it => it.Look = ParticleLook.SparkleTrail).With<Circling>();
        board.Child("Twinkle").At(330, -120).Picture("library/fruit/apple").With<Particles>(it => it.Look = ParticleLook.Twinkle);
        board.Child("Stars").At(0, 330).With<Particles>(it => it.Look = ParticleLook.StarBurst).With<Again>();
        board.Child("Puff").At(700, -380).With<Particles>(it => it.Look = ParticleLook.DustPuff).With<Again>();
    }

    sealed class Circling : Component
    {
        protected override void OnFrame()
        {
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
}
