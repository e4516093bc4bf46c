using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets the back key press the button on its object, as long as nothing lies over the button's screen or dialog.
/// </summary>
public sealed class AndroidBackButtonDelegate : Component
{
    Button? _Button;

    protected override void OnEnable() => AndroidBackButtonController.BackButtonPushed += BackButtonPushed;

    protected override void OnDisable() => AndroidBackButtonController.BackButtonPushed -= BackButtonPushed;

    protected override void OnStart()
    {
        if (AndroidBackButtonController.Instance.Exists())
            _Button = Get<Button>();
        else
            Destroy();
    }

    void BackButtonPushed()
    {
        if (_Button is { Reacts: true } && IsOnTop && AndroidBackButtonController.Instance!.Take())
            _Button.Click();
    }

    bool IsOnTop
    {
        get
        {
            var middle = Camera.Showing(Object).ToScreen(Transform.WorldCenter);
            return Input.ObjectAt(middle)?.FindAbove<Canvas>() is { } top && top == Object.FindAbove<Canvas>();
        }
    }
}
