using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>A blob of paint to choose.</summary>
public class ColouringBookColourController : Component
{
    public required LineConfig LineConfig;
    public required Image MainColor;

    /// <summary>Shows only round the chosen one.</summary>
    public required SceneObject Active;

    public virtual Colour Colour { get; private set; }

    /// <summary>Changes by itself while the child draws.</summary>
    public virtual bool IsMultiColor => false;

    /// <summary>A colour is in use now; white stands for the rainbow.</summary>
    public static Signal<Colour> ColorHasBeenChanged = new();

    /// <summary>A child tapped a colour.</summary>
    public static Signal<ColouringBookColourController> ColorPicked = new();

    protected override void OnCreate()
    {
        Active.SetActive(false);
        ColorHasBeenChanged += ColorChanged;
    }

    protected override void OnStart() => Object.GetOrAdd<Button>().Clicked += ClickedMe;

    public void AssignColour(Colour colour)
    {
        Colour = colour;
        MainColor.Colour = colour;
    }

    /// <summary>Takes the colour without a word about it.</summary>
    public virtual void ActivateColour()
    {
        LineConfig.Colour = Colour;
        ColorHasBeenChanged.Raise(IsMultiColor ? Engine.Colour.White : Colour);
        Active.SetActive(true);
    }

    void ClickedMe()
    {
        ActivateColour();
        PressAnimation.SquashAndStretch(Object);
        ColorPicked.Raise(this);
    }

    protected virtual void ColorChanged(Colour colour) => Active.SetActive(false);
}
