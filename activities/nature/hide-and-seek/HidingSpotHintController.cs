using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>Lets a hint point at whoever carries it, until they are found.</summary>
public sealed class HidingSpotHintController : Component
{
    static readonly List<HidingSpotHintController> allHints = [];

    SceneObject? hint;

    /// <summary>Stars that show a beginner where to look.</summary>
    public required Blueprint hintBlueprint;

    /// <summary>Whoever carries it was found.</summary>
    public bool used { get; private set; }

    /// <summary>A hint points at this one.</summary>
    public static Signal<HidingSpotHintController> revealed = new();

    /// <summary>Of those who still hide, the one nearest to the middle of the view.</summary>
    public static HidingSpotHintController? Nearest =>
        allHints.Where(hint => !hint.used).MinBy(hint => hint.Transform.Position.LengthSquared());

    /// <summary>Only who really hides can be hinted at, not the row of friends before.</summary>
    public void Register()
    {
        if (allHints.Count == 0)
        {
            HintButtonController.hintClicked += OnHintButtonClicked;
            HideAndSeekGameController.showHint += OnHintTutorial;
        }
        allHints.Add(this);
        HidingSpotCharacterController.selected += OnCharacterSelected;
    }

    protected override void OnDestroy() => allHints.Remove(this);

    void OnHintButtonClicked() => Nearest?.Reveal(useStars: false);

    void OnHintTutorial() => Nearest?.Reveal(useStars: true);

    void Reveal(bool useStars)
    {
        if (useStars)
            hint ??= hintBlueprint.CopyTo(Object);
        revealed.Raise(this);
    }

    void OnCharacterSelected(HidingSpotCharacterController character)
    {
        if (character.Object != Object)
            return;
        used = true;
        hint?.Destroy();
    }
}
