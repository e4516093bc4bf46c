using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>Lets the tip of a tool have the colour that it paints with.</summary>
public sealed class ShowsColour : Component
{
    Image image = null!;

    public required LineConfig LineConfig;

    protected override void OnStart() => image = Get<Image>()!;

    protected override void OnFrame() => image.Colour = LineConfig.Colour;
}
