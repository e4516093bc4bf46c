using System.Numerics;

namespace Engine;

/// <summary>Where on its parent something hangs.</summary>
public enum Anchor { Center, Left, Right, Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight }

/// <summary>
/// Short words for building trees: <c>board.Child("Star").At(120, -40).Picture("ui/star").Touchable()</c>. Each answers the
/// object; what a game has to know of its components is handed out where they are made: <c>.Picture("ui/star", out var star)</c>.
/// </summary>
public static class Building
{
    /// <summary>Place seen from the anchor.</summary>
    public static SceneObject At(this SceneObject it, float x, float y)
    {
        it.Transform.Anchored = new(x, y);
        return it;
    }

    /// <summary>Hangs the object on a side or corner of its parent, by the same point of its own.</summary>
    public static SceneObject At(this SceneObject it, Anchor anchor, float x = 0, float y = 0)
    {
        it.Transform.AnchorMin = it.Transform.AnchorMax = it.Transform.Pivot = PlaceOf(anchor);
        return it.At(x, y);
    }

    public static SceneObject Sized(this SceneObject it, float width, float height)
    {
        it.Transform.Size = new(width, height);
        return it;
    }

    /// <summary>Fills the parent, less a margin on all sides.</summary>
    public static SceneObject Stretched(this SceneObject it, float margin = 0) => it.Stretched(margin, margin);

    /// <summary>Fills the parent, less a margin on the left and right and one above and below.</summary>
    public static SceneObject Stretched(this SceneObject it, float sides, float ends)
    {
        it.Transform.AnchorMin = Vector2.Zero;
        it.Transform.AnchorMax = Vector2.One;
        it.Transform.SizeDelta = new(-2 * sides, -2 * ends);
        return it.At(0, 0);
    }

    public static SceneObject Scaled(this SceneObject it, float scale)
    {
        it.Transform.UniformScale = scale;
        return it;
    }

    public static SceneObject Turned(this SceneObject it, float angle)
    {
        it.Transform.LocalAngle = angle;
        return it;
    }

    public static SceneObject Off(this SceneObject it)
    {
        it.SetActive(false);
        return it;
    }

    /// <summary>Adds a component and answers the object again; <see cref="SceneObject.Add{T}"/> answers the component.</summary>
    public static SceneObject With<T>(this SceneObject it, Action<T>? setUp = null) where T : Component, new()
    {
        it.Add(setUp);
        return it;
    }

    /// <summary>Hands the new component out: <c>it.Touchable().With(out Button play)</c>.</summary>
    public static SceneObject With<T>(this SceneObject it, out T made, Action<T>? setUp = null) where T : Component, new()
    {
        made = it.Add(setUp);
        return it;
    }

    /// <summary>
    /// For a component that builds below its own object: <c>root.Child("Sounds").With(it => new FarmSoundBank(it))</c>.
    /// </summary>
    public static SceneObject With(this SceneObject it, Func<SceneObject, Component> make) => it.With(make(it));

    /// <summary>Shows a picture of the app, at its own size unless the object has one.</summary>
    public static SceneObject Picture(this SceneObject it, string path, Action<Image>? setUp = null) =>
        it.Picture(path, out _, setUp);

    public static SceneObject Picture(this SceneObject it, string path, out Image image, Action<Image>? setUp = null)
    {
        var sprite = Resources.Sprite(path);
        image = it.Add<Image>(image =>
        {
            image.Sprite = sprite;
            // A missing picture shows nothing instead of a white box.
            image.Enabled = sprite != null;
        });
        if (it.Transform.Size == Vector2.Zero)
            image.SetNativeSize();
        setUp?.Invoke(image);
        return it;
    }

    /// <summary>Shows a character of the cast, at its own size unless the object has one.</summary>
    public static SceneObject Figure(this SceneObject it, string character, string animation = "idle",
        Action<SkeletonGraphic>? setUp = null) =>
        it.Figure(character, out _, animation, setUp);

    public static SceneObject Figure(this SceneObject it, string character, out SkeletonGraphic figure, string animation = "idle",
        Action<SkeletonGraphic>? setUp = null)
    {
        figure = it.Add<SkeletonGraphic>(figure =>
        {
            figure.Character = character;
            figure.AnimationName = animation;
            // Friends who wait side by side shall not sway in step.
            if (figure.AnimationState?.GetCurrent(0) is { Loop: true, Clip.Cues.Count: 0 } waiting)
                waiting.Time = figure.AnimationState.Age % waiting.Duration;
        });
        if (it.Transform.Size == Vector2.Zero)
            figure.SetNativeSize();
        setUp?.Invoke(figure);
        return it;
    }

    /// <summary>Shows a plain rectangle.</summary>
    public static SceneObject Plain(this SceneObject it, Colour colour, float cornerRadius = 0) =>
        it.Plain(colour, out _, cornerRadius);

    public static SceneObject Plain(this SceneObject it, Colour colour, out Image image, float cornerRadius = 0) =>
        it.With(out image, image => (image.Colour, image.CornerRadius) = (colour, cornerRadius));

    /// <summary>Writes something; an object without a size lets the text run free around its place.</summary>
    public static SceneObject Label(this SceneObject it, string content, float size, Colour colour, Action<Text>? setUp = null) =>
        it.Label(content, size, colour, out _, setUp);

    public static SceneObject Label(this SceneObject it, string content, float size, Colour colour, out Text text,
        Action<Text>? setUp = null) =>
        it.With(out text, text =>
        {
            (text.Content, text.FontSize, text.Colour) = (content, size, colour);
            setUp?.Invoke(text);
        });

    /// <summary>Makes a button of the object.</summary>
    public static SceneObject OnClick(this SceneObject it, Action call)
    {
        it.GetOrAdd<Button>().Clicked += call;
        return it;
    }

    /// <summary>Lets the object's pictures catch fingers; one without any gets an invisible one.</summary>
    public static SceneObject Touchable(this SceneObject it)
    {
        var graphic = it.Get<Graphic>() ?? it.Add<Image>(image => image.Colour = Colour.Clear);
        graphic.CatchesTouch = true;
        return it;
    }

    internal static Vector2 PlaceOf(Anchor anchor) => anchor switch
    {
        Anchor.Left => new(0, 0.5f),
        Anchor.Right => new(1, 0.5f),
        Anchor.Top => new(0.5f, 1),
        Anchor.Bottom => new(0.5f, 0),
        Anchor.TopLeft => new(0, 1),
        Anchor.TopRight => new(1, 1),
        Anchor.BottomLeft => new(0, 0),
        Anchor.BottomRight => new(1, 0),
        _ => new(0.5f),
    };
}
