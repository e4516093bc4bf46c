using System.Numerics;
using Engine;

namespace QUIB.Activities.Planting;

/// <summary>How the work begins and ends: Oldrik looks in and waves, or somebody comes whom nobody has expected.</summary>
public sealed class PlantingIntroOutro : Component
{
    static readonly Vector2 gnomeInPosition = new(-331, 271);
    static readonly Vector2 gnomeOutPosition = new(130, 271);

    public required OldrikController oldrikController;
    public required SceneObject gnome;
    public required PlantingGameSoundBank plantingSoundBank;

    public float EntryDuration = 0.3f;
    public float SnortDuration = 0.5f;
    public float WaveDuration = 2;
    public float ExitDuration = 0.3f;

    public Routine PlayIntro()
    {
        plantingSoundBank.PlayIntroVO();
        return Run(OldrikLooksIn());
    }

    public Routine PlayOutro()
    {
        plantingSoundBank.PlayOutroVO();
        return Run(OldrikLooksIn());
    }

    public Routine PlaySecretOutro()
    {
        plantingSoundBank.PlaySecretOutroVO();
        return Run(GnomeLooksIn());
    }

    IEnumerator<Wait> OldrikLooksIn()
    {
        var oldrik = oldrikController.Object;
        var restingPlace = oldrik.Transform.Anchored;
        Tween.Anchored(oldrik, Vector2.Zero, EntryDuration).Ease(Ease.OutBack);
        yield return Wait.Seconds(EntryDuration);
        OldrikSnort();
        yield return Wait.Seconds(SnortDuration);
        oldrikController.PlayWaveAnimation();
        yield return Wait.Seconds(WaveDuration);
        oldrikController.PlayIdleAnimation();
        Tween.Anchored(oldrik, restingPlace, ExitDuration).Ease(Ease.InBack);
        yield return Wait.Seconds(ExitDuration);
    }

    IEnumerator<Wait> GnomeLooksIn()
    {
        Tween.Anchored(gnome, gnomeOutPosition, EntryDuration).Ease(Ease.OutBack);
        yield return Wait.Seconds(EntryDuration + WaveDuration);
        Tween.Anchored(gnome, gnomeInPosition, ExitDuration).Ease(Ease.InBack);
        yield return Wait.Seconds(ExitDuration);
    }

    public void OldrikSnort()
    {
        plantingSoundBank.PlayOldrikSnort();
        oldrikController.Snort();
    }
}
