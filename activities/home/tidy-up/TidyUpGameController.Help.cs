using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>Shows what to do: to whoever asks, has stopped, or only taps the toys.</summary>
public sealed partial class TidyUpGameController
{

    /// <summary>Nobody is reminded for ever: each time it takes twice as long, until the child goes on.</summary>
    const float SecondsUntilHelp = 9;

    const float SecondsUntilFirstHelp = 6.5f;

    /// <summary>How much faster a basket trembles that has waited too long.</summary>
    const float Impatient = 1.6f;

    readonly VainTaps taps = new();

    /// <summary>A toy has been put back.</summary>
    bool hasUnderstood;

    bool interruptAnimation;

    /// <summary>A hand that taps what to touch next.</summary>
    public required SceneObject _HintGo;

    /// <summary>A hand that carries a toy to the basket.</summary>
    public required GestureHand hand;

    public required IdleClock Idle;

    /// <summary>All toys that lie about hop, and the hand shows what to do with one.</summary>
    public void ActivateTutorial()
    {
        _TutorialActive = true;
        Run(TutorialAnimation());
        ShowNextMove();
        TutorialActivated.Raise();
    }

    IEnumerator<Wait> TutorialAnimation()
    {
        interruptAnimation = false;
        foreach (var toy in _RemainingItemsThisRound.ToArray())
        {
            if (interruptAnimation)
                break;
            Tween.Scale(toy.Object, 1.25f, 0.5f).Ease(Ease.InBack);
            Tween.Scale(toy.Object, 1, 0.5f).After(0.5f);
            yield return Wait.Seconds(0.1f);
        }
    }

    void ShowNextMove()
    {
        if (_RemainingItemsThisRound.Find(toy => toy.Drag is { Enabled: true, IsHeld: false }) is { } toy)
            hand.ShowDrag(toy.Object, _Basket.Object);
        else if (_RemainingItemsThisRound.Find(toy => toy.XmasWrapped) is { } present)
            PointAt(present.Object);
    }

    void PointAt(SceneObject it)
    {
        _HintGo.Transform.Position = it.Transform.WorldCenter;
        _HintGo.SetActive(true);
    }

    void HideHelp()
    {
        interruptAnimation = true;
        taps.Restart();
        Idle.Seconds = hasUnderstood ? SecondsUntilHelp : SecondsUntilFirstHelp;
        _HintGo.SetActive(false);
    }

    void HelpAgain()
    {
        if (_GameOver || isBursting)
            return;
        Idle.Seconds *= 2;
        if (_RemainingItemsThisRound.Count > 0)
        {
            ActivateTutorial();
            return;
        }
        _Basket.WiggleModifier = Impatient;
        Zorla.Jump();
        KeepTappingVO.Raise();
    }

    void CountTaps(TidyUpSortingItem toy)
    {
        if (taps.AskForHelp())
            ShowNextMove();
    }
}
