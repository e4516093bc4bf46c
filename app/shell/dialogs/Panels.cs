using Engine;

namespace QUIB.Framework;

public static class Panels
{
    /// <summary>Width of the panel picture's rounded rim, which keeps its size.</summary>
    const float Rim = 72;

    /// <summary>Lays a white, round-cornered card with a soft shadow under what stands on the object.</summary>
    public static SceneObject Panel(this SceneObject it) => it.Picture("ui/panel", image =>
    {
        image.Sprite = new(image.Sprite!.Texture) { Border = new(Rim) };
        image.Style = ImageStyle.Sliced;
        image.CatchesTouch = true;
    });
}
