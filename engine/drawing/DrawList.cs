using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Everything that one camera sees, in drawing order. Collected anew only when something came, went or changed places.
/// </summary>
sealed class DrawList(Camera camera)
{
    struct Item
    {
        public int Layer;
        public int Order;
        public float Depth;
        public int Place;
        public Graphic? Graphic;
        public Clip? Clip;

        /// <summary>In place of a graphic: what a canvas or sorting group holds, and its object.</summary>
        public List<Item>? Group;
        public SceneObject? Of;

        public float Alpha;
        public bool Touchable;
    }

    /// <summary>A mask with those above it.</summary>
    sealed record Clip(Mask Mask, Clip? Above);

    // Sorted, group by group.
    readonly List<Item> tree = [];

    // The same from the lowest up, without groups.
    readonly List<Item> items = [];
    readonly List<Canvas> canvases = [];
    readonly Stack<List<Item>> spare = [];
    readonly List<List<Item>> used = [];
    long version = -1;
    long orderVersion = -1;
    bool sortsByDepth;
    int places;

    /// <param name="toDevice">From pixels of the camera's view to those of the canvas.</param>
    public void Draw(SKCanvas canvas, in Matrix4x4 toDevice, IReadOnlyCollection<SceneObject>? without = null)
    {
        Collect();
        DrawGround(canvas, toDevice);
        Draw(canvas, camera.View * toDevice, 0, items.Count, without);
    }

    /// <summary>Draws onto a canvas of that size, as far as possible with what the backdrop has kept.</summary>
    public void Draw(SKCanvas canvas, Matrix4x4 toDevice, Backdrop backdrop, int width, int height)
    {
        Collect();
        var view = camera.View * toDevice;
        backdrop.Begin(camera.Background, camera.LastPicture);
        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            var graphic = item.Graphic!;
            if (item.Clip != null || graphic.Looks is not { } looks)
                break;
            var place = (graphic.Transform.Matrix * view).ToSkia();
            if (!backdrop.Add(new(graphic, place, graphic.Transform.Rect, item.Alpha, looks)))
                break;
        }
        if (backdrop.End((float)width * height))
        {
            backdrop.Keep(width, height, kept =>
            {
                kept.Clear(SKColors.Black);
                DrawGround(kept, toDevice);
                Draw(kept, view, 0, backdrop.Wanted, null);
            });
        }

        if (backdrop.Count > 0)
            backdrop.Draw(canvas);
        else
            DrawGround(canvas, toDevice);
        Draw(canvas, view, backdrop.Count, items.Count, null);
    }

    /// <summary>The topmost graphic that catches a finger there.</summary>
    public Graphic? Hit(Vector2 screenPoint)
    {
        Collect();
        var view = camera.View;
        var point = new Vector2(screenPoint.X, Screen.Height - screenPoint.Y);
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            var graphic = item.Graphic!;
            if (!item.Touchable || !graphic.CatchesTouch || graphic.IsDestroyed || !graphic.IsRunning)
                continue;
            if (Own(graphic.Transform, view, point) is { } own && graphic.Covers(own) && IsInside(item.Clip, view, point))
                return graphic;
        }
        return null;
    }

    void DrawGround(SKCanvas canvas, in Matrix4x4 toDevice)
    {
        canvas.SetMatrix(toDevice.ToSkiaPixels());
        if (camera.LastPicture is { } last)
            canvas.DrawImage(last.Image, SKRect.Create(Screen.Width, Screen.Height), Paints.Smooth);
        else if (camera.Background is { } background)
            canvas.DrawPaint(Paints.Plain(background, null));
    }

    void Draw(SKCanvas canvas, in Matrix4x4 view, int from, int to, IReadOnlyCollection<SceneObject>? without)
    {
        var clip = default(Clip);
        canvas.Save();
        foreach (ref var item in CollectionsMarshal.AsSpan(items)[from..to])
        {
            var graphic = item.Graphic!;
            if (item.Alpha <= 0 || graphic.Alpha <= 0 || graphic.IsDestroyed)
                continue;
            if (without != null && IsWithin(graphic.Object, without))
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
                    canvas.SetMatrix((it.Mask.Transform.Matrix * view).ToSkia());
                    it.Mask.ClipTo(canvas);
                }
            }

            var place = (graphic.Transform.Matrix * view).ToSkia();
            if (IsBehind(place, graphic.Transform.Rect))
                continue;
            canvas.SetMatrix(place);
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
        canvas.Restore();
    }

    static void DrawShaped(Graphic graphic, SKCanvas canvas, SKMatrix place, in Matrix4x4 view, float alpha, Clip? clip)
    {
        var scale = MathF.Sqrt(MathF.Abs(place.ScaleX * place.ScaleY - place.SkewX * place.SkewY)) / place.Persp2;
        var shaped = clip;
        while (shaped is { Mask.Shape: null })
            shaped = shaped.Above;
        if (shaped == null)
        {
            graphic.Draw(canvas, new(alpha, null, scale));
            return;
        }
        if (!shaped.Mask.Shape.Exists() || !place.TryInvert(out var back))
            return;

        var toOwn = back.PreConcat((shaped.Mask.Transform.Matrix * view).ToSkia());
        var limits = toOwn.MapRect(shaped.Mask.Area);
        using var shape = shaped.Mask.Shader(toOwn);
        if (graphic is Image)
        {
            graphic.Draw(canvas, new(alpha, shape, scale, limits));
            return;
        }
        // Text and skeletons draw many pieces: clip them together.
        canvas.Save();
        canvas.SetMatrix((shaped.Mask.Transform.Matrix * view).ToSkia());
        canvas.ClipRect(shaped.Mask.Area);
        canvas.SetMatrix(place);
        canvas.SaveLayer(limits, null);
        graphic.Draw(canvas, new(alpha, null, scale));
        using var cut = new SKPaint { Shader = shape, BlendMode = SKBlendMode.DstIn };
        canvas.DrawRect(limits, cut);
        canvas.Restore();
        canvas.Restore();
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

    /// <summary>Whether all of a rectangle lies behind a camera that looks into the depth.</summary>
    static bool IsBehind(in SKMatrix place, Box rect)
    {
        if (place.Persp0 == 0 && place.Persp1 == 0)
            return place.Persp2 <= 0;
        return Distance(place, rect.Min.X, rect.Min.Y) <= 0 && Distance(place, rect.Max.X, rect.Min.Y) <= 0
            && Distance(place, rect.Min.X, rect.Max.Y) <= 0 && Distance(place, rect.Max.X, rect.Max.Y) <= 0;

        static float Distance(in SKMatrix place, float x, float y) => place.Persp0 * x - place.Persp1 * y + place.Persp2;
    }

    /// <summary>A pixel in an object's own units; none when the object is flat as seen from here.</summary>
    static Vector2? Own(Transform transform, in Matrix4x4 view, Vector2 point)
    {
        var place = (transform.Matrix * view).ToSkia();
        if (IsBehind(place, transform.Rect) || !place.TryInvert(out var back))
            return null;
        var own = back.MapPoint(point.X, point.Y);
        return new(own.X, -own.Y);
    }

    void Collect()
    {
        if (version == Redraw.Version)
            return;
        if (orderVersion == Redraw.OrderVersion && !sortsByDepth)
        {
            // The same things elsewhere; only the camera may have left a canvas behind.
            foreach (var canvas in canvases)
                canvas.Fit();
            if (orderVersion == Redraw.OrderVersion)
            {
                version = Redraw.Version;
                return;
            }
        }
        foreach (var list in used)
        {
            list.Clear();
            spare.Push(list);
        }
        used.Clear();
        tree.Clear();
        items.Clear();
        canvases.Clear();
        sortsByDepth = false;
        places = 0;
        foreach (var scene in Scenes.Loaded)
        {
            if (scene.IsLoaded)
                Visit(scene.Root, tree, null, alpha: 1, touchable: true, seen: camera != Camera.Overlay, inCanvas: false);
        }
        Sort(tree);
        Flatten(tree);
        // Placing canvases counts as no change of its own.
        version = Redraw.Version;
        orderVersion = Redraw.OrderVersion;
    }

    void Visit(SceneObject it, List<Item> list, Clip? clip, float alpha, bool touchable, bool seen, bool inCanvas)
    {
        if (!it.ActiveSelf || it.IsDestroyed)
            return;
        if (it.OwnLayer is { } layer && !inCanvas && camera != Camera.Overlay)
            seen = (camera.Sees >> layer & 1) != 0;

        var target = list;
        var mask = default(Mask);
        var byDepth = false;
        var components = it.Components;
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case { Enabled: false } or { IsDestroyed: true }:
                    // A canvas that is switched off hides what is on it.
                    if (components[i] is Canvas { IsDestroyed: false })
                        return;
                    break;
                case Canvas canvas:
                    if (!inCanvas)
                    {
                        canvas.Fit();
                        seen = canvas.SeenBy == camera;
                        canvases.Add(canvas);
                        inCanvas = true;
                    }
                    if (canvas.Order is { } order && seen)
                        target = Open(target, it, SortingLayers.Default, order);
                    break;
                case SortingGroup group when seen:
                    target = Open(target, it, group.Layer, group.Order);
                    byDepth = group.ByDepth;
                    break;
                case Control control:
                    alpha *= control.Opacity;
                    break;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    touchable &= group.BlocksTouch;
                    break;
                case Mask found:
                    mask = found;
                    break;
            }
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (seen && components[i] is Graphic { IsRunning: true } graphic)
            {
                target.Add(new()
                {
                    Layer = SortingLayers.PlaceOf(graphic.SortingLayer), Order = graphic.SortingOrder, Place = places++,
                    Graphic = graphic, Clip = clip, Alpha = alpha, Touchable = touchable,
                });
            }
        }
        if (mask != null)
            clip = new(mask, clip);

        for (var i = 0; i < it.Children.Count; i++)
            Visit(it.Children[i], target, clip, alpha, touchable, seen, inCanvas);

        if (byDepth)
        {
            sortsByDepth = true;
            foreach (ref var item in CollectionsMarshal.AsSpan(target))
                item.Depth = -(item.Of ?? item.Graphic!.Object).Transform.Position.Z;
        }
        if (target != list)
            Sort(target);
    }

    List<Item> Open(List<Item> list, SceneObject it, string layer, int order)
    {
        var group = spare.Count > 0 ? spare.Pop() : [];
        used.Add(group);
        list.Add(new() { Layer = SortingLayers.PlaceOf(layer), Order = order, Place = places++, Group = group, Of = it });
        return group;
    }

    void Flatten(List<Item> list)
    {
        foreach (var item in list)
        {
            if (item.Group != null)
                Flatten(item.Group);
            else
                items.Add(item);
        }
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
