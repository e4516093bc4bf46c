using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>Kelto, who cries for his toys until the first one comes back, and Bramwick, who looks up the tree with him.</summary>
public sealed class TreetopFamily : Component
{
    const float RunSeconds = 1.8f;
    const float SecondsBetweenToys = 0.12f;
    const float LeapSeconds = 0.6f;
    const float LeapHeight = 260;
    const float ToySize = 150;

    static readonly MinMax BetweenLooks = new(5, 9);

    /// <summary>Under the tree, where the celebration covers nothing.</summary>
    static readonly Vector2 Playground = new(80, 170);

    /// <summary>Places for toys, as seen from there.</summary>
    static readonly Vector2[] Around =
    [
        new(-160, 0), new(160, 0), new(-80, -110), new(310, -10), new(80, -110), new(-230, -100), new(230, -120),
    ];

    Routine? search;

    public required SkeletonGraphic Kelto;
    public required SkeletonGraphic Bramwick;

    /// <summary>Kelto has all his toys again.</summary>
    public static Signal Reunited = new();

    protected override void OnCreate() => TreetopGameController.itemCollected += Cheer;

    protected override void OnStart() => search = Run(LookUp());

    /// <summary>Nothing is missing any more.</summary>
    public void RunUnderTheTree()
    {
        search?.Stop();
        Kelto.Get<Walker>()!.To(Playground, RunSeconds);
    }

    /// <summary>All that is in the drawer leaps down to Kelto.</summary>
    public IEnumerator<Wait> TakeBack(IReadOnlyList<TreetopSlot> found)
    {
        Reunited.Raise();
        foreach (var (slot, place) in found.Zip(Around))
        {
            var ground = Kelto.Transform.LocalPosition + new Vector3(place, 0);
            var picture = slot.Toy.Sprite!.Size;
            var height = ToySize * MathF.Min(1, picture.Y / picture.X);
            var toy = slot.TakeOut(Object).With<EyeCatcher>().With<ContactShadow>();
            Tween.Size(toy, new(ToySize), LeapSeconds);
            Leap.To(toy, ground + new Vector3(0, height / 2, 0), LeapSeconds, LeapHeight).OnComplete(TreetopSlot.Filled.Raise);
            yield return Wait.Seconds(SecondsBetweenToys);
        }
    }

    void Cheer() => Kelto.AnimationState!.PlayOnce("cheer", "happy");

    IEnumerator<Wait> LookUp()
    {
        while (true)
        {
            yield return Wait.Seconds(BetweenLooks.Draw());
            Bramwick.AnimationState!.PlayOnce("look-up", "idle");
        }
    }
}
