using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Diner;

/// <summary>A sign that shows what can be done here, only the first time.</summary>
public sealed class DinerHint : Component
{
    bool wasShown;

    public void Show()
    {
        if (wasShown)
            return;
        wasShown = true;
        Object.SetActive(true);
        PressAnimation.SquashAndStretch(Object);
    }

    public void Hide() => Object.SetActive(false);
}
