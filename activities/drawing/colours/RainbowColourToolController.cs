using System.Numerics;
using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Takes the next colour of the rainbow each time the finger has gone a while.</summary>
public sealed class RainbowColourToolController : ColouringBookColourController
{
    /// <summary>So far the finger goes with one colour, in pixels of the screen.</summary>
    const float _DisplacementBeforeChange = 100;

    int colourInt;
    Vector2 _PreviousPosition;
    float _DisplacementTotal;

    public required Colour[] colours;

    public override bool IsMultiColor => true;

    public override Colour Colour => colours[colourInt];

    public override void ActivateColour()
    {
        base.ActivateColour();
        ZorlaScreenCameraController.canvasDragging += OnCanvasDrag;
    }

    protected override void ColorChanged(Colour colour)
    {
        base.ColorChanged(colour);
        ZorlaScreenCameraController.canvasDragging -= OnCanvasDrag;
    }

    void OnCanvasDrag(Vector2 position)
    {
        _DisplacementTotal += Vector2.Distance(position, _PreviousPosition);
        _PreviousPosition = position;
        if (_DisplacementTotal <= _DisplacementBeforeChange)
            return;
        _DisplacementTotal = 0;
        colourInt = (colourInt + 1) % colours.Length;
        LineConfig.Colour = Colour;
    }
}
