using Engine;

namespace Zorla.Films;

/// <summary>A character on the stage; its place is where it stands.</summary>
sealed class Actor
{
    readonly SkeletonGraphic figure;

    public Actor(SceneObject place, string character, float size)
    {
        Place = place;
        place.Child("Figure").Figure(character, "idle", it => it.Transform.Pivot = new(0.5f, 0)).Scaled(size);
        figure = place.Find<SkeletonGraphic>(inactive: true)!;
    }

    public SceneObject Place { get; }

    public string Skin { set => figure.Skeleton!.SetSkin(value); }

    /// <summary>Carries something by its lower end, leaning to one side.</summary>
    public void Hold(string picture, string hand, float angle) => figure.Object.Child("Hand").With<OnBone>(it => it.Bone = hand)
        .Child("Thing").Picture(picture, it => it.Transform.Pivot = new(0.4f, 0.04f)).Turned(angle);

    /// <summary>Does something once and then goes over to something else.</summary>
    public void Do(string clip, string then)
    {
        figure.AnimationState!.PlayOnce(clip, then);
    }

    public void Keep(string clip) => figure.AnimationState!.SetAnimation(0, clip, loop: true);

    /// <summary>Goes there in the manner of a clip and then stands.</summary>
    public void Go(float x, float seconds, string clip = "walk", string then = "idle")
    {
        Face(right: x >= Place.Transform.LocalX);
        Keep(clip);
        Tween.LocalX(Place, x, seconds).OnComplete(() => Keep(then));
    }

    /// <summary>From the side, figures look to the right unless they are mirrored.</summary>
    public void Face(bool right) => figure.Transform.LocalScale = new(
        MathF.Abs(figure.Transform.LocalScale.X) * (right ? 1 : -1), figure.Transform.LocalScale.Y, 1);
}
