using Engine;

namespace QUIB.Framework;

/// <summary>Lets a grown-up end the app. Children, who press everything, stop at the gate.</summary>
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

    public void OnClick() => GrownUps.Only(Game.Quit);
}
