using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TeaParty;

/// <summary>
/// What lies on a plate: dirt that fades spot by spot, foam that grows where the sponge rubs, and at last a shine.
/// </summary>
public sealed class TeaPartyPlateDirt : Component
{
    /// <summary>The part of the work after which each spot is gone.</summary>
    const float LayerShare = 0.2f;

    /// <summary>Foam stays within this part of the plate's width around its middle.</summary>
    const float FoamReach = 0.42f;

    const float FoamSeconds = 0.35f;
    const float ShineSeconds = 0.3f;

    float progress;
    int foaming;

    /// <summary>The first one fades first.</summary>
    public required List<Image> dirtLayers;

    public required List<SceneObject> foam;
    public required Image shine;

    /// <summary>How clean the plate is, from 0 to 1.</summary>
    public void SetProgress(float progress)
    {
        this.progress = progress;
        for (var i = 0; i < dirtLayers.Count; i++)
            dirtLayers[i].Alpha = Math.Clamp(((i + 1) * LayerShare - progress) / LayerShare, 0, 1);
    }

    /// <summary>Lets foam swell up under the sponge, the more of it the cleaner the plate.</summary>
    public void Lather(Vector3 place)
    {
        if (foaming >= foam.Count * MathF.Min(1, progress + 0.1f))
            return;
        var puff = foam[foaming++];
        var offset = Transform.ToLocal(place);
        var reach = Transform.Width * FoamReach;
        var from = new Vector2(offset.X, offset.Y);
        puff.Transform.Anchored = from.Length() > reach ? from * (reach / from.Length()) : from;
        puff.SetActive(true);
        puff.Transform.UniformScale = 0;
        Tween.Scale(puff, MinMax.Between(0.75f, 1.2f), FoamSeconds).Ease(Ease.OutBack);
    }

    /// <summary>Water takes the foam along.</summary>
    public void Rinse(float seconds)
    {
        foreach (var puff in foam)
        {
            var moment = Game.Chance.NextSingle() * seconds * 0.4f;
            Tween.MoveY(puff, puff.Transform.Y - 0.9f, seconds * 0.5f).After(moment).Ease(Ease.InSine);
            Tween.Scale(puff, 0, seconds * 0.5f).After(moment).Ease(Ease.InSine);
        }
    }

    public void Shine()
    {
        shine.Object.SetActive(true);
        shine.Alpha = 0;
        Tween.Alpha(shine, 1, ShineSeconds);
        Tween.Scale(Object, 1.08f, ShineSeconds).Ease(Ease.OutQuad);
        Tween.Scale(Object, 1, ShineSeconds).After(ShineSeconds).Ease(Ease.OutBounce);
    }
}
