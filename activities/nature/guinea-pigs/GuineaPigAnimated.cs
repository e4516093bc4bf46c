using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>A guinea pig. It looks at fingers, and answers when one taps it.</summary>
public abstract class GuineaPigAnimated : GuineaPigDraggable
{
    public enum ColorType { Orange, Black, DarkAmber, Wheat }

    /// <summary>How far its feet carry it in a second, as a part of its height.</summary>
    const float HeightsPerSecond = 0.7f;

    static readonly string[] Skins = ["Skin A", "Skin B", "Skin C", "Skin D"];

    readonly Variety<string> answers = new("popcorn", "sniff", "startle");

    protected SkeletonGraphic Figure { get; private set; } = null!;

    public required GuineaPigGameSoundBank soundBank;

    /// <summary>Tells guinea pigs apart, and stays the same from phase to phase.</summary>
    public ColorType GuineaPigColorType;

    /// <summary>Somebody has tapped it instead of carrying it.</summary>
    public event Action? Tapped;

    /// <summary>Whether it has time for a finger that taps it.</summary>
    protected virtual bool IsIdle => true;

    /// <summary>To which side it looks: 1 for the right.</summary>
    protected float Side
    {
        get => MathF.Sign(Transform.LocalScale.X);
        set => Transform.LocalScale = Transform.LocalScale with { X = MathF.CopySign(Transform.LocalScale.X, value) };
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        Figure = Get<SkeletonGraphic>()!;
        Figure.AnimationState!.Event += Hear;
        Get<EventTrigger>()?.On(PointerKind.Click, Answer);
        SetColorType(GuineaPigColorType);
    }

    public void SetColorType(ColorType colorType)
    {
        GuineaPigColorType = colorType;
        Figure.Skeleton!.SetSkin(Skins[Enum.IsDefined(colorType) ? (int)colorType : 0]);
    }

    public void PlayAnimation(string animationName, float timeScale = 1)
    {
        Figure.AnimationState!.SetAnimation(0, animationName, loop: true);
        Figure.TimeScale = timeScale;
    }

    /// <summary>Then it waits again, or what else is given.</summary>
    public void PlayAnimationOnce(string animationName, string then = "idle")
    {
        Figure.AnimationState!.PlayOnce(animationName, then);
        Figure.TimeScale = 1;
    }

    /// <summary>Trots in so many seconds, with small feet that keep up.</summary>
    protected Tween WalkTo(Vector3 place, float seconds)
    {
        var way = place - Transform.Position;
        if (way.X != 0)
            Side = way.X;
        var height = Transform.Height * MathF.Abs(Transform.WorldScale.Y);
        PlayAnimation("walk", Math.Clamp(way.Length() / (seconds * height * HeightsPerSecond), 0.6f, 2));
        return Tween.Move(Object, place, seconds).Ease(Ease.InOutSine);
    }

    protected virtual void OnCue(string cue)
    {
        if (cue == "Squeak")
            soundBank.PlaySqueak();
        else if (cue == "Burp")
            soundBank.PlaySFX(GuineaPigGameSoundBank.SoundEffect.Burp);
    }

    void Hear(AnimationState state, int track, string cue) => OnCue(cue);

    void Answer(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Burst.At(Object, pointer.World, Burst.Touch);
        soundBank.PlaySqueak();
        if (IsIdle)
            PlayAnimationOnce(answers.Next()!);
        Tapped.Raise();
    }
}
