using Engine;

namespace Zorla.Films;

/// <summary>A cartoon. Its soundtrack sets the times; <see cref="Play"/> tells what is seen at each.</summary>
abstract class Film : Component
{
    /// <summary>Seconds before the story begins, in the soundtrack as well: a curtain may still hide the picture.</summary>
    const double LeadIn = 2.5;

    double began;

    /// <summary>The picture, with (0, 0) in its middle.</summary>
    protected SceneObject Stage => Object;

    protected override void OnStart()
    {
        began = Game.Time + LeadIn;
        Run(Play());
    }

    protected abstract IEnumerator<Wait> Play();

    /// <summary>Waits for a second of the story.</summary>
    protected Wait Until(double second) => Wait.Until(() => Game.Time - began >= second);

    protected Actor Enter(string character, float x, float y, float size) =>
        new(Stage.Child(character).At(x, y), character, size);

    protected SceneObject Prop(string name, string picture, float x, float y, float size = 1) =>
        Stage.Child(name).At(x, y).Picture(picture).Scaled(size);

    /// <summary>An animal with its shadow on the ground.</summary>
    protected SceneObject Animal(string name, string picture, float x, float y, float size)
    {
        var it = Prop(name, picture, x, y, size);
        it.Get<Image>()!.NearGround = 1;
        return it;
    }

    /// <summary>Leaps there in a high arc, before everybody and away from its shadow.</summary>
    protected static void Leap(SceneObject animal, float x, float y, float top, float seconds)
    {
        var picture = animal.Get<Image>()!;
        animal.MoveToFront();
        Tween.Value(animal, 1, 0, seconds / 8, near => picture.NearGround = near);
        Tween.LocalX(animal, x, seconds);
        Tween.LocalY(animal, top, seconds / 2).Ease(Ease.OutQuad).OnComplete(() =>
            Tween.LocalY(animal, y, seconds / 2).Ease(Ease.InQuad).OnComplete(() => picture.NearGround = 1));
    }
}
