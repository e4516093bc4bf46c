using Engine;

namespace QUIB.Activities.Shopping;

/// <summary>A number on the register. The digit belongs to the key's picture.</summary>
public sealed class ShoppingChckoutButton : Component
{
    public required Button button;
    public required Image background;

    public int mIndex { get; private set; }

    public event Action<int>? OnButtonClick;

    public void InitWithNumber(int num, Sprite? bg)
    {
        mIndex = num;
        background.Sprite = bg;
        button.Clicked += Clickded;
    }

    public void Clickded() => OnButtonClick.Raise(mIndex);
}
