using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>
/// A visitor of the park, who strolls along the pavement until somebody lifts them onto a dinosaur. Their own place is their hip,
/// by which they are held and sit.
/// </summary>
public sealed class DinoParkCharacter : Component, IEquipmentUser, IPointerDown, IPointerClick
{
    /// <summary>Height of the hip, as a share of the whole figure.</summary>
    public const float HipShare = 0.16f;

    const float SecondsToGreet = 1.6f;
    const float SecondsToGawk = 3;

    public required string characterName;
    public required SkeletonGraphic figure;

    public required bool IsGrownUp;

    /// <summary>Puts them before or behind the others.</summary>
    public required SortingGroup charLayer;

    /// <summary>To the right. Nobody meets anybody in their own lane.</summary>
    public bool wanderDir => !IsGrownUp;

    public bool wandering;

    /// <summary>How long nobody has seen them.</summary>
    public float offScreenTimer;

    Routine? pause;

    /// <summary>The one who was touched last.</summary>
    public bool Selected { get; set; }

    /// <summary>Rides a dinosaur.</summary>
    public bool usingEquipment { get; set; }

    public bool IsHeld { get; set; }

    /// <summary>Goes along the pavement, or has only stopped there for a moment.</summary>
    public bool IsOnTheWay => wandering || pause is { IsDone: false };

    /// <summary>How far the feet are below.</summary>
    public float HipHeight => Transform.Height * HipShare * MathF.Abs(Transform.LocalScale.Y);

    public void BeginWander()
    {
        wandering = true;
        Show("walk");
    }

    public void EndWander()
    {
        pause?.Stop();
        wandering = false;
    }

    /// <summary>
    /// Who walks stands still for the finger. Who rides would be elsewhere before it is lifted, and answers at once.
    /// </summary>
    public void OnPointerDown(PointerData pointer)
    {
        if (wandering)
            StopFor("idle", SecondsToGreet);
        else if (usingEquipment)
            Greet(pointer);
    }

    public void OnPointerClick(PointerData pointer)
    {
        if (!pointer.IsDragging && !usingEquipment)
            Greet(pointer);
    }

    /// <summary>Greets whoever has touched them.</summary>
    public void SelectCharacter()
    {
        DinoParkSoundBank.Instance!.PlaySelectedSFX(this);
        Selected = true;
        if (!usingEquipment && !IsHeld)
            StopFor("wave", SecondsToGreet);
    }

    /// <summary>Stops, and marvels at something.</summary>
    public void Interact()
    {
        if (!wandering)
            return;
        DinoParkSoundBank.Instance!.PlayAweSFX(this);
        StopFor("surprise", SecondsToGawk);
    }

    /// <summary>1 faces right, -1 left.</summary>
    public void ChangeDir(int dir) =>
        Transform.LocalScale = Transform.LocalScale with { X = MathF.Abs(Transform.LocalScale.X) * dir };

    public void Show(string animation)
    {
        if (figure.AnimationName != animation)
            figure.AnimationName = animation;
    }

    // Whoever is switched off in somebody's hand is free again.
    protected override void OnDisable() => IsHeld = false;

    void Greet(PointerData pointer)
    {
        Burst.At(Object, pointer.World, Burst.Touch);
        DinoParkCharacterManager.Instance!.SelectCharacter(this);
    }

    void StopFor(string animation, float seconds)
    {
        EndWander();
        ChangeDir(1);
        figure.AnimationState!.PlayOnce(animation, "idle");
        pause = Run(GoOnAfter(seconds));
    }

    IEnumerator<Wait> GoOnAfter(float seconds)
    {
        yield return Wait.Seconds(seconds);
        BeginWander();
    }
}
