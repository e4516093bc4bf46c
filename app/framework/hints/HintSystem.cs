using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Chooses one of the scene's targets now and then, to be hinted at until the child has done what it asks for. Playing does not
/// put the next hint off; whoever speaks is heard out first.
/// </summary>
public class HintSystem : Singleton<HintSystem>
{
    HintTarget? activeHint;
    float hintTimer;

    /// <summary>Found anew whenever a little game is loaded.</summary>
    public List<HintTarget> HintTargets = [];

    public bool AllowHints = true;

    /// <summary>Seconds without a hint until the next one.</summary>
    public float HintInterval = 10;

    public bool IsHintActive => activeHint.Exists();

    protected HintTarget? ActiveHint => activeHint.OrNone();

    protected override void OnEnable() => ActivitySceneController.OnMinigameSceneLoaded += SceneLoaded;

    protected override void OnDisable() => ActivitySceneController.OnMinigameSceneLoaded -= SceneLoaded;

    protected override void OnFrame()
    {
        if (!AllowHints || IsHintActive)
            return;
        hintTimer += Game.StepSeconds;
        var late = hintTimer - HintInterval;
        if (late >= Tutorial.MostSecondsToListen || late >= 0 && !SoundController.IsAnybodySpeaking)
            ShowRandomHint();
    }

    public void ShowRandomHint()
    {
        HintTargets.RemoveAll(target => target.IsDestroyed);
        if (HintTargets.Count == 0)
            return;
        hintTimer = 0;
        ShowHint(HintTargets[Game.Chance.Next(HintTargets.Count)]);
    }

    public virtual void ShowHint(HintTarget? target) => activeHint = target ?? activeHint;

    public virtual void HideHint(HintTarget target)
    {
        if (target == activeHint)
            activeHint = null;
    }

    public void AddHintTarget(HintTarget target) => HintTargets.Add(target);

    public void FetchAllHintTargets() => HintTargets = Scenes.FindAll<HintTarget>();

    void SceneLoaded(string scene) => FetchAllHintTargets();
}

/// <summary>Something in a little game that a hint can point at.</summary>
public class HintTarget : Component
{
    public virtual void Activate()
    {
    }

    public virtual void Deactivate()
    {
    }

    /// <summary>The child has done it.</summary>
    public void Complete() => HintSystem.Instance?.HideHint(this);
}
