using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Shows how to go on at each station of the kitchen.</summary>
public sealed class CakeHelp : IdleHelp
{
    const float SecondsToShow = 1.5f;

    /// <summary>With so many decorations a cake may be ready.</summary>
    const int Decorated = 12;

    int next;

    public required BirthdayCakeMixingStage mixing;
    public required BrithdayCakePouringStage pouring;
    public required BirthdayCakeTimerStage timer;
    public required BirthdayCakeDecorationStage decoration;

    /// <summary>Where the hand draws on the cake.</summary>
    public required SceneObject lineBegins;
    public required SceneObject lineEnds;

    public required SceneObject stamps;
    public required SceneObject readyButton;
    public required SceneObject finishButton;

    /// <summary>Names what is helped with, as the sound bank calls it.</summary>
    public static event Action<string>? Helps;

    protected override void OnCreate()
    {
        base.OnCreate();
        BirthdayCakeTimerStage.TimerSceneBegins += ShowTimerSoon;
        BirthdayCakeTimerStage.Tapped += ShowTimerAgain;
        BirthdayCakeDecorationStage.DecorationStageBegins += ShowIcingSoon;
    }

    protected override void OnDestroy()
    {
        BirthdayCakeTimerStage.TimerSceneBegins -= ShowTimerSoon;
        BirthdayCakeTimerStage.Tapped -= ShowTimerAgain;
        BirthdayCakeDecorationStage.DecorationStageBegins -= ShowIcingSoon;
    }

    protected override void OnFrame()
    {
        base.OnFrame();
        if (!Input.IsTouched)
            return;
        CancelDelay(nameof(ShowTimer));
        CancelDelay(nameof(ShowIcing));
    }

    // What is new in the kitchen is shown at once, unless the child tries it first.
    void ShowTimerSoon() => Delay(SecondsToShow, ShowTimer);

    /// <summary>As soon as the finger is gone.</summary>
    void ShowTimerAgain() => Delay(0.1f, ShowTimer);

    void ShowIcingSoon() => Delay(SecondsToShow, ShowIcing);

    void ShowTimer() => hand.ShowTurn(timer.timerBG);

    void ShowIcing() => hand.ShowDrag(lineBegins, lineEnds);

    protected override void ShowWay(int time)
    {
        if (mixing.IsRunning)
        {
            Helps.Raise(mixing.amountToMix > 0 ? "stir" : "mix");
        }
        else if (pouring.IsRunning)
        {
            Helps.Raise("pour");
        }
        else if (timer.IsRunning && !timer.IsWoundUp)
        {
            ShowTimer();
            Helps.Raise("timer");
        }
        else if (decoration.IsRunning)
        {
            HelpDecorating();
        }
    }

    void HelpDecorating()
    {
        if (decoration.IsZoomedOut)
        {
            PressAnimation.SquashAndStretch(finishButton);
            Helps.Raise("finish");
            return;
        }
        switch (next++ % 3)
        {
            case 0:
                ShowIcing();
                Helps.Raise("icing");
                break;
            case 1:
                hand.ShowDrag(stamps.Children[stamps.Children.Count / 4], lineEnds);
                Helps.Raise("stamp");
                break;
            default:
                if (decoration.Decorations < Decorated)
                    goto case 0;
                PressAnimation.SquashAndStretch(readyButton);
                Helps.Raise("ready");
                break;
        }
    }
}
