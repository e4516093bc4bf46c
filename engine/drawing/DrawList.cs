/*
 * Turns the loaded scenes into one sorted list of graphics for a single camera, and from it
 * describes, paints and hit-tests what the camera sees. Describe and Hit both begin with Collect,
 * which walks the scene trees through Visit, sorts group by group and flattens the result, unless
 * the version counters of Redraw show that the old list still holds. Describe then turns the list
 * into looks, and the static Draw paints such looks without touching the list. Hit reads the same
 * list from its end, so touch and drawing agree on what lies on top.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Everything that one camera sees, in drawing order. Collected anew only when something came, went or changed places.
/// </summary>
sealed class DrawList(Camera camera)
{
    /// <summary>
    /// One entry of a list to sort: either Graphic is set, or Group together with Of. Layer, Order,
    /// Depth and Place are compared in that sequence.
    /// </summary>
    struct Item
    {
        public int Layer;
        public int Order;
        /// <summary>
        /// The negated Z of the position, filled in just for entries of a group that sorts by
        /// depth; elsewhere it stays 0 and decides nothing.
        /// </summary>
        public float Depth;
        /// <summary>
        /// A running number in the order of the walk. No two entries share one, so the comparison
        /// has no ties, which matters because List.Sort is not stable.
        /// </summary>
        public int Place;
        public Graphic? Graphic;
        public Clip? Clip;

        /// <summary>In place of a graphic: what a canvas or sorting group holds, and its object.</summary>
        public List<Item>? Group;
        public SceneObject? Of;

        /// <summary>
        /// Product of the opacities of controls and groups from the root down to the object. The
        /// graphic's own alpha is not in it.
        /// </summary>
        public float Alpha;
        /// <summary>
        /// The outermost group on the way down whose alpha was below 1; groups further in count
        /// through Alpha alone.
        /// </summary>
        public CanvasGroup? Fade;
        public bool Touchable;
    }

    /// <summary>A mask with those above it.</summary>
    sealed class Clip(Mask mask, Clip? above)
    {
        public readonly Mask Mask = mask;
        public readonly Clip? Above = above;
        /// <summary>
        /// Filled by Describe, and kept between its calls so that LookOf can hand back the same
        /// object.
        /// </summary>
        public ClipLook? Look;
    }

    // Sorted, group by group.
    readonly List<Item> tree = [];

    // The same from the lowest up, without groups.
    readonly List<Item> items = [];
    /// <summary>
    /// Outer masks stand before inner ones, because Visit adds a mask before it goes down to the
    /// children.
    /// </summary>
    readonly List<Clip> clips = [];
    readonly List<Canvas> canvases = [];
    /// <summary>
    /// Emptied group lists for Open to take again, so that collecting anew need not allocate them;
    /// those now in the tree are noted in the list below.
    /// </summary>
    readonly Stack<List<Item>> spare = [];
    readonly List<List<Item>> used = [];
    /// <summary>
    /// The states of Redraw that the lists were built for. Starting at -1 lets the first Collect do
    /// its work.
    /// </summary>
    long version = -1;
    long orderVersion = -1;
    /// <summary>
    /// Set when a group sorts by depth. Then a mere movement can change the order, so Collect may
    /// not take its short way.
    /// </summary>
    bool sortsByDepth;
    int places;

    /// <summary>Adds how everything looks now, from the lowest up.</summary>
    /// <param name="toDevice">From pixels of the camera's view to those of the frame.</param>
    /// <param name="whole">The pixels of the frame that the view fills.</param>
    public void Describe(List<Look> looks, in Matrix4x4 toDevice, SKRectI whole, IReadOnlyCollection<SceneObject>? without = null)
    {
        Collect();
        if (camera.LastPicture != null || camera.Background != null)
        {
            // The colour is packed into 32 bits with bit 40 set on top, so its number cannot equal
            // the int hash of a last picture.
            var ground = camera.LastPicture is { } last ? last.GetHashCode() : (uint)(SKColor)camera.Background!.Value | 1L << 40;
            looks.Add(new() { Camera = camera, Place = toDevice.ToSkiaPixels(), Alpha = 1, Changes = ground, Bounds = whole });
        }
        var view = camera.View * toDevice;
        var stage = toDevice.ToSkiaPixels().MapRect(SKRect.Create(camera.Pixels.X, camera.Pixels.Y));
        // Outer masks come first here, since LookOf reads the finished look of the mask above.
        foreach (var clip in clips)
            clip.Look = LookOf(clip, view, whole);

        foreach (ref var item in CollectionsMarshal.AsSpan(items))
        {
            var graphic = item.Graphic!;
            if (item.Alpha <= 0 || graphic.Alpha <= 0 || graphic.IsDestroyed)
                continue;
            if (without != null && IsWithin(graphic.Object, without))
                continue;
            var place = (graphic.Transform.Matrix * view).ToSkia();
            var rect = graphic.Transform.Rect;
            // The rough reach sorts out what lies off the frame before the finer bounds are worked
            // out. A graphic without one goes on to the exact test.
            if (IsBehind(place, rect) || graphic.RoughReach is { } around && !place.PixelsOf(around).IntersectsWith(whole))
                continue;
            // Noted before the masks are considered, so a graphic that a mask hides wholly still
            // counts as seen.
            graphic.SeenIn = Drawing.Pictures;
            var onward = Screen.Beyond > 0 && graphic is Image image ? image.Onward(place, stage, whole) : default;
            // Bounds come from the part drawn beyond the stage if there is one, else from the
            // graphic's reach; if that is unknown, the whole frame is taken. The mask then cuts
            // them down.
            var bounds = !onward.IsEmpty ? place.PixelsOf(onward) : graphic.Reach is { } reach ? place.PixelsOf(reach) : whole;
            bounds.Intersect(item.Clip?.Look!.Bounds ?? whole);
            if (bounds.IsEmpty)
                continue;
            looks.Add(new()
            {
                Camera = camera, Graphic = graphic, Place = place, Rect = rect, Alpha = item.Alpha, Fade = item.Fade,
                Clip = item.Clip?.Look, Changes = graphic.Looks, Bounds = bounds, Onward = onward,
            });
        }
    }

    /// <summary>Draws what was described, as far as it reaches a part of the frame.</summary>
    public static void Draw(SKCanvas canvas, ReadOnlySpan<Look> looks, SKRectI part)
    {
        // Each round takes a run of neighbours with the same fade; the inner loop moves i on.
        // Fades of none, none, G, G, none give three runs.
        for (var i = 0; i < looks.Length;)
        {
            var fade = looks[i].Fade;
            var (first, bounds, isFlat) = (i, looks[i].Bounds, true);
            for (; i < looks.Length && looks[i].Fade == fade; i++)
            {
                if (fade == null)
                    continue;
                // A faded run stays flat while it holds only images and none touches the union of
                // those before it. Then fading each by itself looks the same as fading them
                // together, and the layer is saved. An image in a gap of that union counts as
                // touching.
                isFlat &= looks[i].Graphic is Image && (first == i || !bounds.IntersectsWith(looks[i].Bounds));
                bounds = SKRectI.Union(bounds, looks[i].Bounds);
            }
            var run = looks[first..i];
            if (isFlat)
            {
                DrawEach(canvas, run, part, 1);
                continue;
            }
            if (!bounds.IntersectsWith(part))
                continue;
            // Nothing shines through what lies above it in the same group.
            canvas.ResetMatrix();
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)MathF.Round(fade!.Alpha * 255)) };
            // The layer puts the group's alpha on the finished run, so DrawEach divides it out
            // first: a look of alpha 0.4 in a group of 0.5 is drawn with 0.8, and the layer brings
            // it back to 0.4.
            canvas.SaveLayer(SKRectI.Intersect(bounds, part), paint);
            DrawEach(canvas, run, part, fade.Alpha);
            canvas.Restore();
        }
    }

    /// <param name="faded">What a layer around them takes of their alpha.</param>
    static void DrawEach(SKCanvas canvas, ReadOnlySpan<Look> looks, SKRectI part, float faded)
    {
        var clip = default(ClipLook);
        canvas.Save();
        foreach (ref readonly var look in looks)
        {
            if (!look.Bounds.IntersectsWith(part))
                continue;
            // A clip on a canvas can only shrink, so another mask means going back to the saved
            // state and clipping afresh. Neighbours under the same mask share the work.
            if (look.Clip != clip)
            {
                clip = look.Clip;
                canvas.Restore();
                canvas.Save();
                for (var it = clip; it != null; it = it.Above)
                {
                    // Masks with a shape are more than a rectangle; DrawShaped applies them for
                    // each graphic.
                    if (it.Shape != null)
                        continue;
                    canvas.SetMatrix(it.Place);
                    it.Mask.ClipTo(canvas);
                }
            }
            // Must follow the clipping, which leaves the matrix of a mask on the canvas.
            canvas.SetMatrix(look.Place);
            if (look.Graphic == null)
            {
                DrawGround(look.Camera, canvas);
                continue;
            }
            try
            {
                DrawShaped(look, canvas, look.Alpha / faded);
            }
            catch (Exception error)
            {
                // Switching it off keeps the same error from coming back with every picture; the
                // loop goes on with the other looks.
                look.Graphic.Enabled = false;
                Log.Error($"{look.Graphic} could not be drawn and is switched off", error);
            }
        }
        canvas.Restore();
    }

    /// <summary>The topmost graphic that catches a finger there.</summary>
    public Graphic? Hit(Vector2 screenPoint)
    {
        Collect();
        var view = camera.View;
        // Screen points count upwards from the bottom, pixels downwards from the top: at a height
        // of 1000, a y of 100 becomes 900.
        var point = new Vector2(screenPoint.X, Screen.Height - screenPoint.Y);
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var item = items[i];
            var graphic = item.Graphic!;
            if (!item.Touchable || !graphic.CatchesTouch || graphic.IsDestroyed || !graphic.IsRunning)
                continue;
            // The finger must lie on the graphic, or on its continuation beyond the screen, and
            // within every mask above it.
            if (Own(graphic.Transform, view, point) is { } own && (graphic.Covers(own) || GoesOnTo(graphic, view, own))
                && IsInside(item.Clip, view, point))
                return graphic;
        }
        return null;
    }

    /// <summary>
    /// Whether the finger meets the part of an image that is drawn on into the strips above and
    /// below the stage. The y is negated because the rectangle counts downwards.
    /// </summary>
    static bool GoesOnTo(Graphic graphic, in Matrix4x4 view, Vector2 own)
    {
        if (Screen.Beyond == 0 || graphic is not Image image)
            return false;
        var stage = SKRect.Create(Screen.Width, Screen.Height);
        var whole = SKRect.Inflate(stage, 0, Screen.Beyond);
        return image.Onward((graphic.Transform.Matrix * view).ToSkia(), stage, whole).Contains(own.X, -own.Y);
    }

    /// <summary>How a mask clips now: the same object as before when nothing has changed.</summary>
    static ClipLook LookOf(Clip clip, in Matrix4x4 view, SKRectI whole)
    {
        var mask = clip.Mask;
        var place = (mask.Transform.Matrix * view).ToSkia();
        var bounds = place.PixelsOf(mask.Area);
        bounds.Intersect(clip.Above?.Look!.Bounds ?? whole);
        var shapeChanges = mask.Shape?.Texture.Changes ?? 0;
        var above = clip.Above?.Look;
        // After a new collection the clip has no look yet, so the one remembered by the mask is
        // compared instead.
        var last = clip.Look ?? mask.LastLook;
        // The look above is compared too: when an outer mask changes, the inner ones get new looks
        // as well.
        if (last != null && last.Place == place && last.Area == mask.Area && last.Shape == mask.Shape && last.Bounds == bounds
            && last.ShapeChanges == shapeChanges && last.CornerRadius == mask.CornerRadius && last.Above == above)
            return last;
        var look = new ClipLook(mask, place, mask.Area, mask.Shape, shapeChanges, mask.CornerRadius, above) { Bounds = bounds };
        return mask.LastLook = look;
    }

    static void DrawGround(Camera camera, SKCanvas canvas)
    {
        if (camera.LastPicture is { } last)
        {
            // Centres the last picture vertically: one 800 high on a screen of 1000 is moved down
            // by 100, and clamping stretches its edge pixels over the rest.
            using var picture = last.Image.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, Paints.Smooth,
                SKMatrix.CreateTranslation(0, (Screen.Height - last.Height) / 2f));
            using var paint = new SKPaint { Shader = picture };
            canvas.DrawPaint(paint);
        }
        else if (camera.Background is { } background)
            canvas.DrawPaint(Paints.Plain(background, null));
    }

    static void DrawShaped(in Look look, SKCanvas canvas, float alpha)
    {
        var (graphic, place) = (look.Graphic!, look.Place);
        // The root of the determinant is the mean scale: 2 across and 8 down give 4. Persp2 brings
        // in the distance at the object's origin.
        var scale = MathF.Sqrt(MathF.Abs(place.ScaleX * place.ScaleY - place.SkewX * place.SkewY)) / place.Persp2;
        var shaped = NextShaped(look.Clip);
        if (shaped == null)
        {
            graphic.Draw(canvas, new(alpha, null, scale) { Onward = look.Onward });
            return;
        }
        // Without the mask's picture, or when the graphic is seen edge-on, nothing is drawn.
        if (!shaped.Shape.Exists() || !place.TryInvert(out var back))
            return;

        // Leads from the mask's units to the frame and from there back into the graphic's own,
        // where the shader and the limits are needed.
        var toOwn = back.PreConcat(shaped.Place);
        var limits = toOwn.MapRect(shaped.Area);
        using var shape = shaped.Mask.Shader(toOwn);
        var outer = NextShaped(shaped.Above);
        // A single image under one shaped mask can be painted with the shape directly, which
        // spares the layer.
        if (graphic is Image && outer == null)
        {
            graphic.Draw(canvas, new(alpha, shape, scale, limits));
            return;
        }
        // Text and skeletons draw many pieces: clip them together. So does whatever lies in several such masks.
        canvas.Save();
        // The clip is set in the mask's own space, where its area is a plain rectangle; it stays
        // in force when the matrix changes to the graphic's.
        canvas.SetMatrix(shaped.Place);
        canvas.ClipRect(shaped.Area);
        canvas.SetMatrix(place);
        canvas.SaveLayer(limits, null);
        graphic.Draw(canvas, new(alpha, null, scale));
        Cut(shape);
        // Each further shape cuts the same layer again, so only what lies within all of them
        // remains.
        for (; outer != null; outer = NextShaped(outer.Above))
        {
            using var around = outer.Mask.Shader(back.PreConcat(outer.Place));
            Cut(around);
        }
        // The first call ends the layer and puts it on the canvas, the second lifts the clip and
        // the matrix.
        canvas.Restore();
        canvas.Restore();

        void Cut(SKShader? by)
        {
            // DstIn keeps what the layer already holds in proportion to the shape's opacity, and
            // adds nothing of the shape's colour.
            using var cut = new SKPaint { Shader = by, BlendMode = SKBlendMode.DstIn };
            canvas.DrawRect(limits, cut);
        }
    }

    /// <summary>
    /// Gives the clip itself if it has a shape, else the nearest one above that has; to go on,
    /// callers pass Above.
    /// </summary>
    static ClipLook? NextShaped(ClipLook? clip)
    {
        while (clip is { Shape: null })
            clip = clip.Above;
        return clip;
    }

    /// <summary>
    /// Tests the rectangles of the masks and not their shapes, so a finger on a transparent corner
    /// of a shape still counts as inside.
    /// </summary>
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
        // The distance changes evenly across the plane, so if all four corners are behind,
        // everything between them is too.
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
        // Short way for mere movement: the sorted lists stay, and only the canvases are placed
        // again.
        if (orderVersion == Redraw.OrderVersion && !sortsByDepth)
        {
            // The same things elsewhere; only the camera may have left a canvas behind.
            foreach (var canvas in canvases)
                canvas.Fit();
            // Asked again because placing a canvas may itself have requested a new order; then
            // everything is collected after all.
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
        clips.Clear();
        canvases.Clear();
        sortsByDepth = false;
        places = 0;
        foreach (var scene in Scenes.Loaded)
        {
            if (scene.IsLoaded)
            {
                // For the overlay camera nothing counts as seen until a canvas that belongs to it
                // is reached.
                Visit(scene.Root, tree, clip: null, alpha: 1, fade: null, touchable: true, seen: camera != Camera.Overlay,
                    inCanvas: false);
            }
        }
        Sort(tree);
        Flatten(tree);
        // Placing canvases counts as no change of its own.
        version = Redraw.Version;
        orderVersion = Redraw.OrderVersion;
    }

    /// <summary>
    /// Adds an object and its children to the list. What is handed down is passed by value, so
    /// changes here reach the children but not the siblings.
    /// </summary>
    void Visit(SceneObject it, List<Item> list, Clip? clip, float alpha, CanvasGroup? fade, bool touchable, bool seen,
        bool inCanvas)
    {
        if (!it.ActiveSelf || it.IsDestroyed)
            return;
        // Objects without a layer of their own keep the answer of their parent. Sees holds one bit
        // per layer: with 8, only layer 3 is seen.
        if (it.OwnLayer is { } layer && !inCanvas && camera != Camera.Overlay)
            seen = (camera.Sees >> layer & 1) != 0;

        var target = list;
        var mask = default(Mask);
        var byDepth = false;
        var components = it.Components;
        // All components are read before any graphic is added, so a group or canvas holds for its
        // object's graphics even when it comes after them.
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
                    // Only the outermost canvas is placed and chooses the camera; those inside it
                    // matter for their order alone.
                    if (!inCanvas)
                    {
                        canvas.Fit();
                        seen = canvas.SeenBy == camera;
                        canvases.Add(canvas);
                        inCanvas = true;
                    }
                    if (canvas.Order is { } order && seen)
                        target = Open(target, it, order);
                    break;
                case SortingGroup group when seen:
                    target = Open(target, it, group.Order);
                    byDepth = group.ByDepth;
                    break;
                case Control control:
                    alpha *= control.Opacity;
                    break;
                case CanvasGroup group:
                    alpha *= group.Alpha;
                    if (group.Alpha < 1)
                        fade ??= group;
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
                    Graphic = graphic, Clip = clip, Alpha = alpha, Fade = fade, Touchable = touchable,
                });
            }
        }
        // Comes after the object's own graphics, so a mask clips its children but not itself.
        if (mask != null && seen)
        {
            clip = new(mask, clip);
            clips.Add(clip);
        }

        for (var i = 0; i < it.Children.Count; i++)
            Visit(it.Children[i], target, clip, alpha, fade, touchable, seen, inCanvas);

        // Waits until the children have filled the group. With Z of 5 and 2 the depths are -5 and
        // -2, so the object at 5 is drawn first and lies beneath.
        if (byDepth)
        {
            sortsByDepth = true;
            foreach (ref var item in CollectionsMarshal.AsSpan(target))
                item.Depth = -(item.Of ?? item.Graphic!.Object).Transform.Position.Z;
        }
        // A list is sorted by the call that opened it; the list handed in is left to its owner, in
        // the end Collect.
        if (target != list)
            Sort(target);
    }

    /// <summary>
    /// Puts a group into the list as a single entry and returns its empty content, to be filled
    /// later. The entry takes its place number before anything inside it does.
    /// </summary>
    List<Item> Open(List<Item> list, SceneObject it, int order)
    {
        var group = spare.Count > 0 ? spare.Pop() : [];
        used.Add(group);
        var layer = SortingLayers.PlaceOf(SortingLayers.Default);
        list.Add(new() { Layer = layer, Order = order, Place = places++, Group = group, Of = it });
        return group;
    }

    /// <summary>
    /// The content of a group takes the place of its entry, so nothing from outside can come
    /// between.
    /// </summary>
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
        // One pass finds out whether the list is in order already, and sorts only if it is not.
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

    /// <summary>
    /// Climbs from the object to the root, so the object itself counts as well as everything above
    /// it.
    /// </summary>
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
