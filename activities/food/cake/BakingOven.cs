using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Once the timer is wound up, or the last knob is right, the oven glows and the cake rises behind its window.</summary>
public sealed class BakingOven : Component
{
    const float GlowSeconds = 0.6f;
    const float RiseSeconds = 2.3f;
    const float RawHeight = 0.62f;

    static readonly ParticleLook Steam = ParticleLook.DustPuff with
    {
        Burst = 0,
        Rate = 9,
        Duration = 2.4f,
        Area = new(360, 10),
        Spread = 30,
        Speed = (60, 150),
        Life = (0.9f, 1.6f),
        Colours = [Colour.White.Fade(0.6f)],
    };

    public required Image glow;
    public required Image cake;

    /// <summary>What it looks like when it is done.</summary>
    public required Colour baked;

    protected override void OnCreate()
    {
        cake.Transform.LocalScale = new(0.96f, RawHeight, 1);
        BirthdayCakeTimerStage.TimerDragginDone += Bake;
        BirthdayCakeOvenStage.StageComplete += Bake;
    }

    void Bake()
    {
        Tween.Alpha(glow, 0.85f, GlowSeconds);
        Tween.Scale(cake.Object, 1, RiseSeconds).Ease(Ease.OutBack);
        Tween.Colour(cake, baked, RiseSeconds);
        Object.Child("Steam").At(0, 500).Emits(Steam);
    }
}
