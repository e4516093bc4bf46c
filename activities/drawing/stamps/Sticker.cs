using System.Text.RegularExpressions;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>What a sticker does when it lands, before it stays as the picture of its name in "drawing/sticker".</summary>
/// <param name="Name">That of its picture.</param>
/// <param name="Land">Builds what moves, below the object that it is given; as large as the sticker on the page.</param>
/// <param name="AudioName">Of the sound that it lands with.</param>
public sealed record Sticker(string Name, Action<SceneObject> Land, string AudioName = "Default")
{
    const float Size = 240;

    // Where a friend stands on the pictures, and how tall.
    const float FriendHeight = 197;
    const float FriendFeet = -7;

    public static readonly Sticker[] All =
    [
        Friend("zorla-laugh", "Zorla", "laugh"),
        Thing("sun", StickerMotion.Spin, "Sun_Animation"),
        Thing("duck", StickerMotion.Waddle, "Quack"),
        Friend("kelto-dino", "Kelto", "dino"),
        Thing("rainbow", StickerMotion.Rise, "Rainbow"),
        Thing("plane", StickerMotion.Loop, "StickerPlane"),
        Friend("zorla-magic", "Zorla", "magic"),
        Thing("dragon", StickerMotion.Stamp, "StickerDragon"),
        Thing("ball", StickerMotion.Hop, "Sticker_Ball"),
        Friend("kelto-jump", "Kelto", "puddle"),
        Thing("flower", StickerMotion.Rise),
        Thing("butterfly", StickerMotion.Flutter),
        Friend("zorla-painting", "Zorla", "paint"),
        Thing("sandcastle", StickerMotion.Rise, "StickerSandcastle"),
        Thing("car", StickerMotion.Drive, "StickerCar"),
        Friend("kelto-present", "Kelto", "present"),
        Thing("cupcake", StickerMotion.Waddle),
        Thing("heart", StickerMotion.Beat),
        Friend("zorla-jump", "Zorla", "puddle"),
        Thing("star", StickerMotion.Spin),
        Friend("kelto-laugh", "Kelto", "laugh"),
    ];

    /// <summary>The one whose picture has that address; none for pictures that came later than the app.</summary>
    public static Sticker? Find(string address) =>
        // A fingerprint follows the name, and one name may begin like another.
        Array.Find(All, sticker => Regex.IsMatch(address, $"sticker-{sticker.Name}-[^-]*$"));

    public Texture Picture => Resources.Texture("drawing/sticker/" + Name)!;

    /// <summary>For <see cref="StampController.stampAnimation"/>.</summary>
    public Blueprint Animation { get; } = new("Landing " + Name, it =>
    {
        var moving = it.Child("Moving");
        Land(moving);
        it.With(new StampAnimation { animationTarget = it.Child("Still"), moving = moving });
    });

    static Sticker Friend(string name, string who, string clip) => new(name, it =>
        it.At(0, FriendFeet).Sized(FriendHeight, FriendHeight)
            .Figure(who, clip, figure => figure.AnimationState!.SetAnimation(0, clip, false)).With<SkeletalAnimationEvent>());

    /// <param name="cue">A moment of its motion that is heard; otherwise it lands with a sound of its own.</param>
    static Sticker Thing(string name, Action<SceneObject, float> pose, string? cue = null)
    {
        var clip = new MotionClip(StickerMotion.Seconds, (it, time) => pose(it, time / StickerMotion.Seconds));
        if (cue != null)
            clip.At(0.05f, _ => SkeletalAnimationEvent.Tell(cue));
        return new(name, it =>
            it.Sized(Size, Size).Picture("drawing/sticker/" + name).With<Animator>(animator => animator.Add(name, clip)),
            cue == null ? name : "Default");
    }
}
