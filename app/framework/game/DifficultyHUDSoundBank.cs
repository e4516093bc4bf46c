using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Asks the child to choose, and names the levels that it touches.</summary>
public sealed class DifficultyHUDSoundBank : SoundController
{
    /// <summary>The level that is selected at the start is not named: the question has the first word.</summary>
    const float SilentSeconds = 1;

    double listeningSince;

    public AudioSource? InitialVO;

    /// <summary>By level.</summary>
    public AudioSource?[] DifficultyVO = [];

    protected override void StartListening()
    {
        base.StartListening();
        listeningSince = Game.Time;
        DifficultyHUD.PlayInitialSound += StartHUD;
        DifficultyHUD.PlayDifficultySound += SelectedDifficulty;
    }

    public void StartHUD()
    {
        if (InitialVO.Exists())
            PlayVoiceOver(InitialVO);
    }

    public void SelectedDifficulty(int difficulty)
    {
        if (Game.Time - listeningSince < SilentSeconds)
            return;
        if (DifficultyVO.ElementAtOrDefault(difficulty).OrNone() is { } name)
            PlayVoiceOver(name);
    }
}
