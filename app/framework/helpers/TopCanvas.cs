using Engine;

namespace QUIB.Framework;

public static class TopCanvas
{
    /// <summary>The outermost canvas that something stands on; none for what stands in the plain world.</summary>
    public static Canvas? Of(SceneObject it)
    {
        var canvas = it.FindAbove<Canvas>();
        while (canvas?.Object.Parent?.FindAbove<Canvas>() is { } outer)
            canvas = outer;
        return canvas;
    }
}
