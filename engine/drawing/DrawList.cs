using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Everything that one camera sees, in drawing order. Kept until something visible changes.</summary>
sealed class DrawList(Camera camera)
{
    struct Item
    {
        public int Layer;
        public int Order;
        public float Depth;
        public int Place;
        public Graphic? Graphic;
        public List<Item>? Group;
        public Clip? Clip;
        public float Alpha;
        public bool Touchable;
    }

    /// <summary>A mask with those above it.</summary>
    sealed record Clip(Mask Mask, Clip? Above);

    readonly List<Item> items = [];
    readonly Stack<List<Item>> spare = [];
    readonly List<List<Item>> used = [];
    long version = -1;
    int places;

    public void Draw(SKCanvas canvas, SKMatrix toDevice, IReadOnlyCollection<SceneObject>? without = null)
    {
        Collect();
        var view = camera.View;
        var clip = default(Clip);
        canvas.Save();
        Draw(items, canvas, view, toDevice, ref clip, without);
        canvas.Restore();
    }

    /// <summary>The topmost graphic that catches a finger there.</summary>
    public Graphic? Hit(Vector2 screenPoint)
    {
        Collect();
        return Hit(items, camera.View, new(screenPoint.X, Screen.Height - screenPoint.Y));
    }

    void Draw(List<Item> list, SKCanvas canvas, in Matrix4x4 view, SKMatrix toDevice, ref Clip? clip, IReadOnlyCollection<SceneObject>? without)
    {
        foreach (ref var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list))
        {
            if (item.Group != null)
            {
                Draw(item.Group, canvas, view, toDevice, ref clip, without);
                continue;
            }
            var graphic = item.Graphic!;
            if (item.Alpha <= 0 || graphic.Alpha <= 0 || graphic.IsDestroyed || without != null && IsWithin(graphic.Object, without))
                continue;

            if (item.Clip != clip)
            {
                clip = item.Clip;
                canvas.Restore();
                canvas.Save();
                for (var it = clip; it != null; it = it.Above)
                {
                    if (it.Mask.Shape != null)
                        continue;
                    canvas.SetMatrix(toDevice.PreConcat((it.Mask.Transform.Matrix * view).ToSkia()));
                    canvas.ClipRect(it.Mask.Area, antialias: true);
                }
            }

            var place = (graphic.Transform.Matrix * view).ToSkia();
            canvas.SetMatrix(toDevice.PreConcat(place));
            try
            {
                DrawShaped(graphic, canvas, place, view, item.Alpha, clip);
            }
            catch (Exception error)
            {
                graphic.Enabled = false;
                Log.Error($"{graphic} could not be drawn and is switched off", error);
            }
        }
    }

    static void DrawShaped(Graphic graphic, SKCanvas canvas, SKMatrix place, in Matrix4x4 view, float alpha, Clip? clip)
    {
        var shaped = clip;
        while (shaped is { Mask.Shape: null })
            shaped = shaped.Above;
        if (shaped == null)
        {
            graphic.Draw(canvas, new(alpha, null));
            return;
        }
        if (!shaped.Mask.Shape.Exists() || !place.TryInvert(out var back))
            return;

        using var shape = shaped.Mask.Shader(back.PreConcat((shaped.Mask.Transform.Matrix * view).ToSkia()));
        if (graphic is Image)
        {
            graphic.Draw(canvas, new(alpha, shape));
            return;
        }
        // Text and skeletons draw many pieces: clip them together.
        canvas.SaveLayer();
        graphic.Draw(canvas, new(alpha, null));
        using var cut = new SKPaint { Shader = shape, BlendMode = SKBlendMode.DstIn };
        canvas.DrawPaint(cut);
        canvas.Restore();
    }

    static Graphic? Hit(List<Item> list, in Matrix4x4 view, Vector2 point)
    {
        for (var i = list.Count - 1; i >= 0; i--)
        {
            var item = list[i];
            if (item.Group != null)
            {
                if (Hit(item.Group, view, point) is { } inside)
                    return inside;
                continue;
            }
            var graphic = item.Graphic!;
            if (!item.Touchable || !graphic.CatchesTouch || graphic.IsDestroyed || !graphic.IsRunning)
                continue;
            if (Own(graphic.Transform, view, point) is { } own && graphic.Covers(own) && IsInside(item.Clip, view, point))
                return graphic;
        }
        return null;
    }

    static bool IsInside(Clip? clip, in Matrix4x4 view, Vector2 point)
    {
        for (; clip != null; clip = clip.Above)
        {
            if (Own(clip.Mask.Transform, view, point) is not { } own || !clip.Mask.Transform.Rect.Contains(own))
                return false;
        }
        return true;
    }

    /// <summary>A pixel in an object's own units; none when the object is flat as seen from here.</summary>
    static Vector2? Own(Transform transform, in Matrix4x4 view, Vector2 point)
    {
        if (!(transform.Matrix * view).ToSkia().TryInvert(out var back))
            return null;
        var own = back.MapPoint(point.X, point.Y);
        return new(own.X, -own.Y);
    }

    void Collect()
    {
        if (version == Redraw.Version)
            return;
        foreach (var list in used)
        {
            list.Clear();
            spare.Push(list);
        }
        used.Clear();
        items.Clear();
        places = 0;
        foreach (var scene in Scenes.Loaded)
        {
            if (scene.IsLoaded)
                Visit(scene.Root, items, null, alpha: 1, touchable: true, seen: camera != Camera.Overlay, inCanvas: false);
        }
        Sort(items);
        // Placing canvases and groups counts as no change of its own.
        version = Redraw.Version;
    }

    void Visit(SceneObject it, List<Item> list, Clip? clip, float alpha, bool touchable, bool seen, bool inCanvas)
    {
        if (!it.ActiveSelf || it.IsDestroyed)
            return;
        if (it.OwnLayer is { } layer && !inCanvas && camera != Camera.Overlay)
            seen = (camera.Sees >> layer & 1) != 0;

        var target = list;
        var components = it.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case Canvas canvas:
                    if (!canvas.Enabled)
                        return;
                    canvas.Fit();
                    seen = canvas.SeenBy == camera;
                    inCanvas = true;
                    if (canvas.Order is { } order)
                        target = Open(target, it, SortingLayers.Default, order);
                    break;
                case SortingGroup { Enabled: true } group when seen:
                    target = Open(target, it, group.Layer, group.Order);
                    break;
                case CanvasGroup { Enabled: true } group:
                    alpha *= group.Alpha;
                    touchable &= group.BlocksTouch;
                    break;
            }
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (seen && components[i] is Graphic { IsRunning: true } graphic)
            {
                target.Add(new()
                {
                    Layer = SortingLayers.PlaceOf(graphic.SortingLayer), Order = graphic.SortingOrder, Depth = 0, Place = places++,
                    Graphic = graphic, Clip = clip, Alpha = alpha, Touchable = touchable,
                });
            }
        }
        if (it.Get<Mask>() is { Enabled: true } mask)
            clip = new(mask, clip);

        var first = target.Count;
        for (var i = 0; i < it.Children.Count; i++)
            Visit(it.Children[i], target, clip, alpha, touchable, seen, inCanvas);

        if (it.Get<SortingGroup>() is { Enabled: true, ByDepth: true })
            ByDepth(target, first);
        if (target != list)
            Sort(target);
    }

    // In a group sorted by depth, every graphic takes the depth of its own object.
    static void ByDepth(List<Item> list, int first)
    {
        foreach (ref var item in System.Runtime.InteropServices.CollectionsMarshal.AsSpan(list)[first..])
            item.Depth = -(item.Graphic?.Transform.Position.Z ?? 0);
    }

    List<Item> Open(List<Item> list, SceneObject it, string layer, int order)
    {
        var group = spare.Count > 0 ? spare.Pop() : [];
        used.Add(group);
        list.Add(new()
        {
            Layer = SortingLayers.PlaceOf(layer), Order = order, Place = places++, Group = group, Depth = -it.Transform.Position.Z,
        });
        return group;
    }

    static void Sort(List<Item> list)
    {
        for (var i = 1; i < list.Count; i++)
        {
            if (Compare(list[i - 1], list[i]) <= 0)
                continue;
            list.Sort(Compare);
            return;
        }
    }

    static readonly Comparison<Item> Compare = static (one, other) =>
        one.Layer != other.Layer ? one.Layer.CompareTo(other.Layer)
        : one.Order != other.Order ? one.Order.CompareTo(other.Order)
        : one.Depth != other.Depth ? one.Depth.CompareTo(other.Depth)
        : one.Place.CompareTo(other.Place);

    static bool IsWithin(SceneObject it, IReadOnlyCollection<SceneObject> some)
    {
        for (var at = it; at != null; at = at.Parent)
        {
            if (some.Contains(at))
                return true;
        }
        return false;
    }
}
