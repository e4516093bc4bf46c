using Engine;

namespace QUIB.Framework;

/// <summary>Lets the back key press the button on its object, once each time it is switched on.</summary>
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
        AndroidBackButtonController.BackButtonPushed -= BackButtonPushed;
        _Button?.Click();
    }
}
