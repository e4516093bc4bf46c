namespace Engine;

/// <summary>A switch that a tap turns on and off. In a <see cref="ToggleGroup"/> at most one is on.</summary>
public class Toggle : Control, IPointerClick
{
    bool isOn;
    SceneObject? mark;
    ToggleGroup? group;

    /// <summary>Comes with the new state whenever it changes, by a finger or by code.</summary>
    public event Action<bool>? Changed;

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value || !value && group.Exists() && group.Needs(this))
                return;
            Show(value);
            if (value)
                group.OrNone()?.TurnOthersOff(this);
            Changed.Raise(isOn);
        }
    }

    /// <summary>What shows only while the toggle is on.</summary>
    public SceneObject? Mark
    {
        get => mark.OrNone();
        set
        {
            mark = value;
            Show(isOn);
        }
    }

    public ToggleGroup? Group
    {
        get => group.OrNone();
        set
        {
            group.OrNone()?.Leave(this);
            group = value;
            group.OrNone()?.Join(this);
        }
    }

    /// <summary>Changes the state without a word to anybody.</summary>
    public void Show(bool on)
    {
        isOn = on;
        Mark?.SetActive(on);
    }

    public virtual void OnPointerClick(PointerData pointer)
    {
        if (Reacts)
            IsOn = !IsOn;
    }
}
