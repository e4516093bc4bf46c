using Engine;

namespace QUIB.Framework;

/// <summary>
/// Lets a grown-up end the app. It always asks first, as the back key does: the gate behind the question may still be open from
/// the last time.
/// </summary>
public sealed class QuitApplicationButton : Component
{
    /// <summary>The one on the object or below it when not set.</summary>
    public Button? button;

    protected override void OnStart()
    {
        button ??= Object.Find<Button>();
        if (button == null)
            Object.DestroyNow();
        else
            button.Clicked += OnClick;
    }

    public void OnClick()
    {
        if (AndroidBackButtonController.Instance is { QuitModal: not null } key && key.Exists())
            key.SpawnQuitModal();
        else
            GrownUps.Only(Game.Quit);
    }
}
