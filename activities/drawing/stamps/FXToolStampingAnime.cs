using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// Lies over the paper and shows what flies up around the pictures that a wand strews, each turned another way.
/// </summary>
public sealed class FXToolStampingAnime : Component
{
    const float Seconds = 3;

    protected override void OnStart() => FreeDrawFXTool.PlayAdditionalStampAnimation += PlayAdditional;

    void PlayAdditional(FXEffect effect)
    {
        if (!Transform.IsUnder(effect.Position))
            return;
        var place = Transform.FromScreen(effect.Position);
        effect.Shape.CopyTo(Object, it =>
        {
            it.At(place.X, place.Y).Turned(Game.Chance.Next(360));
            it.Find<Image>()!.Colour = effect.Tint;
        }).Destroy(Seconds);
    }
}
