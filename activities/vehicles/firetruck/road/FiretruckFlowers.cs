/*
 * Sends the blossoms off one after another when played, and fades the stems behind them. OnCreate
 * remembers where each blossom grew, and Init uses that to put the bed back, so OnCreate must have
 * run before Init and the list must keep its order.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>A flower bed. At a touch its blossoms fly away on the wind.</summary>
public sealed class FiretruckFlowers : FiretruckCollectible
{
    readonly List<Vector3> positions = [];

    public required List<SceneObject> flowers;
    public required List<SceneObject> stems;

    /// <summary>Where the wind carries them.</summary>
    public required SceneObject target;

    public static Signal OnFlowersFly = new();

    protected override void OnCreate() => positions.AddRange(flowers.Select(flower => flower.Transform.LocalPosition));

    public override void Init()
    {
        // Running tweens are cancelled first, or an unfinished flight would drag a blossom away
        // again. Alpha is not reset here; FadeIn raises it when the bed appears.
        stems.ForEach(Tween.CancelAll);
        for (var i = 0; i < flowers.Count; i++)
        {
            Tween.CancelAll(flowers[i]);
            flowers[i].Transform.LocalPosition = positions[i];
            flowers[i].Transform.LocalAngle = 0;
            flowers[i].SetActive(true);
        }
    }

    public override void Play()
    {
        OnFlowersFly.Raise();
        // Blossom 3 with a chance of 0.5 leaves after 0.175 seconds; the index keeps them in
        // order.
        for (var i = 0; i < flowers.Count; i++)
            FlyAway(flowers[i], after: (i + Game.Chance.NextSingle()) * 0.05f);
        foreach (var stem in stems)
            Tween.Alpha(stem.Get<Graphic>()!, 0, 3).After(2);
    }

    void FlyAway(SceneObject flower, float after)
    {
        var chance = Game.Chance;
        var to = target.Transform.LocalPosition
            + new Vector3(-5 * chance.NextSingle(), float.Lerp(-3, 8, chance.NextSingle()), 0);
        // The fade takes 4 seconds and the flight at least 5, so a blossom is invisible before it
        // is switched off.
        Tween.Alpha(flower.Get<Graphic>()!, 0, 4);
        Tween.MoveLocal(flower, to, 5 + chance.NextSingle()).After(after).Ease(Ease.OutSine)
            .OnComplete(() => flower.SetActive(false));
        Tween.RotateBy(flower, -900 - 900 * chance.NextSingle(), 6).After(after).Ease(Ease.OutCubic);
    }
}
