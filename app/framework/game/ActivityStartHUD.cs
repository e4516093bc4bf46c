using Engine;

namespace QUIB.Framework;

/// <summary>Stands over a loaded board until the child begins: with a start button, or with a choice of three levels.</summary>
public sealed class ActivityStartHUD : Component
{
    /// <summary>A <see cref="DifficultyHUD"/>.</summary>
    public Blueprint? DifficultySelector;

    /// <summary>A <see cref="StartButtonHUD"/>.</summary>
    public Blueprint? StartButtonDisplay;

    public DifficultyHUD? _DiffSelector;
    public StartButtonHUD? _StartHUD;

    /// <summary>Makes the display and ties it to the game; false when there is nothing to wait for.</summary>
    public bool SetListeners(TemplateGame game, bool isReplay, int initialLevel)
    {
        Run(ComeToFront());
        if (game.DifficultySetInGame && !isReplay)
        {
            _DiffSelector = DifficultySelector!.CopyTo<DifficultyHUD>(Object);
            if (game.LevelThing is { } picture)
                ShowThing(_DiffSelector, Resources.Sprite(picture));
            _DiffSelector.SetLevel += game.SetLevel;
            _DiffSelector.StartTheGame += game.StartGame;
            _DiffSelector.DifficultyLevel = initialLevel;
            return true;
        }
        if (!game.StartButtonAtStart)
            return false;
        _StartHUD = StartButtonDisplay!.CopyTo<StartButtonHUD>(Object);
        _StartHUD.Object.Find<Button>()!.Clicked += game.StartGame;
        return true;
    }

    static void ShowThing(DifficultyHUD chooser, Sprite? thing)
    {
        foreach (var image in chooser.DifficultyChoices.SelectMany(choice => choice.Things))
            image.Sprite = thing;
    }

    /// <summary>The board is built after the display, and must not cover it.</summary>
    IEnumerator<Wait> ComeToFront()
    {
        yield return Wait.Frame;
        Object.MoveToFront();
    }
}
