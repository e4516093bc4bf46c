namespace Engine;

/// <summary>Keeps an object on a bone of the figure above it: a party hat on a head, a cup in a hand.</summary>
public sealed class OnBone : Component
{
    /// <summary>Such as "hat", "handL" or "handR".</summary>
    public string Bone { get; set; } = "hat";

    protected internal override Component CopyLook() => new OnBone { Bone = Bone };

    protected override void OnEnable() => Follow();

    protected override void OnAnimate(float seconds) => Follow();

    void Follow()
    {
        if (Object.Parent?.Get<SkeletonGraphic>()?.PlaceOf(Bone) is not var (place, angle))
            return;
        Transform.LocalPosition = Transform.LocalPosition with { X = place.X, Y = place.Y };
        Transform.LocalAngle = angle;
    }
}
