/*
 * Moves a visitor into the picture, lets him stay a moment and brings him back to where he was.
 * Each public Play method starts the voice first and then returns the routine of the movement, for
 * which PlantGameController waits. That routine ends with the movement, whether or not the voice
 * has finished.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.Planting;

/// <summary>How the work begins and ends: Oldrik looks in and waves, or somebody comes whom nobody has expected.</summary>
public sealed class PlantingIntroOutro : Component
{
    const float EntrySeconds = 0.3f;
    const float SnortSeconds = 0.5f;
    const float WaveSeconds = 2;
    const float ExitSeconds = 0.3f;

    /// <summary>
    /// The guest rests at (-331, 271) in PlantingScene, so he slides 461 units sideways and keeps
    /// his height.
    /// </summary>
    static readonly Vector2 GnomeShown = new(130, 271);

    public required OldrikController oldrikController;
    public required SceneObject gnome;
    public required PlantingGameSoundBank plantingSoundBank;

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

    /// <summary>
    /// Takes 0.3 + 0.5 + 2 + 0.3 = 3.1 seconds, and the seed boxes open only after that.
    /// </summary>
    IEnumerator<Wait> OldrikLooksIn()
    {
        var oldrik = oldrikController.Object;
        // Read before the tween starts. A second run begun while he is on his way would take that
        // spot for his resting place.
        var restingPlace = oldrik.Transform.Anchored;
        Tween.Anchored(oldrik, Vector2.Zero, EntrySeconds).Ease(Ease.OutBack);
        yield return Wait.Seconds(EntrySeconds);
        OldrikSnort();
        yield return Wait.Seconds(SnortSeconds);
        oldrikController.PlayWaveAnimation();
        yield return Wait.Seconds(WaveSeconds);
        oldrikController.PlayIdleAnimation();
        Tween.Anchored(oldrik, restingPlace, ExitSeconds).Ease(Ease.InBack);
        yield return Wait.Seconds(ExitSeconds);
    }

    IEnumerator<Wait> GnomeLooksIn()
    {
        var restingPlace = gnome.Transform.Anchored;
        Tween.Anchored(gnome, GnomeShown, EntrySeconds).Ease(Ease.OutBack);
        // The tween runs during this wait, so he stands still for the two seconds that remain.
        yield return Wait.Seconds(EntrySeconds + WaveSeconds);
        Tween.Anchored(gnome, restingPlace, ExitSeconds).Ease(Ease.InBack);
        yield return Wait.Seconds(ExitSeconds);
    }

    public void OldrikSnort()
    {
        plantingSoundBank.PlayOldrikSnort();
        oldrikController.Snort();
    }
}
