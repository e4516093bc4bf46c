using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Gives an image another colour as long as its <see cref="ExpandToFitContent"/> is open.</summary>
public sealed class ChangeColourOnExpandToFit : Component
{
    Colour originColour;

    public required Image image;
    public required Colour colour;
    public float transitionTime = 0.5f;

    protected override void OnStart()
    {
        originColour = image.Colour;
        var expander = Get<ExpandToFitContent>()!;
        expander.expanded += () => Tween.Colour(image, colour, transitionTime);
        expander.contracted += () => Tween.Colour(image, originColour, transitionTime / 2);
    }
}
