using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TidyUp;

/// <summary>What there is to do: to burst the basket, to open presents, to bring the toys back.</summary>
public sealed partial class TidyUpGameController
{
    const float SecondsUntilHelp = 9;
    const float SecondsUntilLesson = 2;

    /// <summary>How much faster a basket trembles that has waited too long.</summary>
    const float Impatient = 1.6f;

    readonly VainTaps taps = new();

    Way? NextMove()
    {
        if (_GameOver || isBursting)
            return null;
        if (_RemainingItemsThisRound.Count == 0)
            return new Way.Tap(_Basket.Object);
        var held = _RemainingItemsThisRound.Find(toy => toy.Drag.IsHeld);
        if ((held ?? _RemainingItemsThisRound.Find(toy => toy.Drag.Enabled)) is { } toy)
            return new Way.Drag(toy.Object, _Basket.Object);
        return _RemainingItemsThisRound.Find(toy => toy.XmasWrapped) is { } present ? new Way.Tap(present.Object) : null;
    }

    void Remind()
    {
        if (_RemainingItemsThisRound.Count > 0)
        {
            Run(TutorialAnimation());
            ToysWait.Raise();
            return;
        }
        _Basket.WiggleModifier = Impatient;
        Zorla.Jump();
        KeepTappingVO.Raise();
    }

    public override void ShowHint()
    {
        ActivateTutorial();
        Tutorial.ShowMove();
    }

    /// <summary>All toys that lie about hop.</summary>
    public void ActivateTutorial()
    {
        Run(TutorialAnimation());
        TutorialActivated.Raise();
    }

    IEnumerator<Wait> TutorialAnimation()
    {
        foreach (var toy in _RemainingItemsThisRound.ToArray())
        {
            if (Input.IsTouched)
                break;
            Tween.Scale(toy.Object, 1.25f, 0.5f).Ease(Ease.InBack);
            Tween.Scale(toy.Object, 1, 0.5f).After(0.5f);
            yield return Wait.Seconds(0.1f);
        }
    }

    /// <summary>Who taps a toy wants to know what to do with that one.</summary>
    void CountTaps(TidyUpSortingItem toy)
    {
        if (_RemainingItemsThisRound.Remove(toy))
            _RemainingItemsThisRound.Insert(0, toy);
        if (taps.AskForHelp())
            Tutorial.ShowMove();
    }
}
