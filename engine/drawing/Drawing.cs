using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Draws what the cameras see, onto the screen or into a texture, at any moment.</summary>
public static class Drawing
{
    static readonly Dictionary<Camera, DrawList> Lists = [];
    static readonly ShownFrame Frame = new();
    static GRContext? card;

    /// <summary>How many pictures of the screen were drawn so far, the one under way included.</summary>
    internal static int Pictures { get; private set; }

    /// <summary>
    /// Makes surfaces for drawing into textures. The window sets one that draws on its graphics card; without a window plain
    /// memory serves.
    /// </summary>
    public static Func<SKImageInfo, SKSurface?> MakeSurface { get; set; } = SKSurface.Create;

    /// <summary>The graphics card that the window draws on; none without a window.</summary>
    public static GRContext? Card
    {
        get => card;
        set
        {
            CardPicture.FreeAll();
            card = value;
        }
    }

    /// <summary>
    /// The canvas of the screen still shows the last picture when the next one is drawn: then only what has
    /// changed is drawn there.
    /// </summary>
    public static bool CanvasKeepsPicture { get; set; }

    /// <summary>What a window that is wider than the screen shows at both sides.</summary>
    public static Colour Bars { get; set; } = Colour.Black;

    /// <summary>Much of the screen changes, or something moves fast: it would stutter with fewer pictures.</summary>
    public static bool IsLively => Frame.IsLively;

    /// <summary>
    /// A scene has just begun, and its pictures are not all at hand: what covers the screen had better stay for a moment.
    /// </summary>
    public static bool IsGettingReady => PicturesAhead.IsUnderWay;

    /// <summary>
    /// Draws the current state into a canvas of any size, centered: as much more of it as <see cref="Screen.Beyond"/> tells.
    /// </summary>
    public static void ToScreen(SKCanvas canvas, int width, int height)
    {
        Pictures++;
        Screen.Fill((float)width / height);
        foreach (var camera in Camera.InOrder)
        {
            if (camera.IsRunning && camera.Target.Exists())
                Render(camera, camera.Target);
        }
        // Read only now: painting those textures has counted as a change, which the screen is about to show.
        var version = Redraw.Version;
        var scale = MathF.Min((float)width / Screen.Width, (float)height / Screen.Height);
        // Where the screen misses the window's edges by a hair, a dark line would show there.
        var full = MathF.Max((float)width / Screen.Width, height / (Screen.Height + 2 * Screen.Beyond));
        if (full < scale * 1.002f)
            scale = full;
        var left = (width - Screen.Width * scale) / 2;
        var top = (height - Screen.Height * scale) / 2;
        var toDevice = Matrix4x4.CreateScale(scale, scale, 1) * Matrix4x4.CreateTranslation(left, top, 0);

        var beyond = Screen.Beyond * scale;
        var whole = SKRectI.Round(SKRect.Create(left, top - beyond, Screen.Width * scale, Screen.Height * scale + 2 * beyond));
        canvas.Save();
        Frame.Draw(canvas, width, height, whole, CanvasKeepsPicture, looks =>
        {
            foreach (var camera in Camera.InOrder)
            {
                if (camera.IsRunning && !camera.Target.Exists())
                    ListOf(camera).Describe(looks, toDevice, whole);
            }
            ListOf(Camera.Overlay).Describe(looks, toDevice, whole);
        });
        canvas.Restore();
        canvas.ResetMatrix();
        CardPicture.Tidy();
        Redraw.Done(version);
    }

    /// <summary>
    /// Draws what a camera sees right now into a texture, bringing layout, text and poses up to date first and advancing
    /// nothing. Objects in <paramref name="without"/> are left out, with everything below them.
    /// </summary>
    public static void Render(Camera camera, Texture texture, params IReadOnlyCollection<SceneObject> without)
    {
        var own = camera.Target;
        camera.Target = texture;
        try
        {
            texture.Paint(canvas =>
            {
                canvas.Clear(SKColors.Transparent);
                var looks = new List<Look>();
                var whole = SKRectI.Create(texture.Width, texture.Height);
                ListOf(camera).Describe(looks, Matrix4x4.Identity, whole, without.Count == 0 ? null : without);
                DrawList.Draw(canvas, CollectionsMarshal.AsSpan(looks), whole);
            });
        }
        finally
        {
            camera.Target = own;
        }
    }

    /// <summary>What the window shows of a camera's view, above and below the screen too.</summary>
    /// <param name="last">An earlier photo that nobody needs any more. It is used again if it still has the window's shape.</param>
    public static Texture Photograph(Camera camera, Texture? last = null, params IReadOnlyCollection<SceneObject> without)
    {
        var (width, height) = (Screen.Width, Screen.Height + 2 * (int)Screen.Beyond);
        if (last.Exists() && (last.Width != width || last.Height != height))
            last.Destroy();
        var photo = last.Exists() ? last : Texture.Create(width, height);
        photo.Paint(canvas =>
        {
            canvas.Clear(SKColors.Transparent);
            var looks = new List<Look>();
            var whole = SKRectI.Create(width, height);
            ListOf(camera).Describe(looks, Matrix4x4.CreateTranslation(0, Screen.Beyond, 0), whole,
                without.Count == 0 ? null : without);
            DrawList.Draw(canvas, CollectionsMarshal.AsSpan(looks), whole);
        });
        return photo;
    }

    /// <summary>The topmost thing that a finger at this screen point hits.</summary>
    internal static Graphic? Hit(Vector2 screenPoint)
    {
        if (ListOf(Camera.Overlay).Hit(screenPoint) is { } above)
            return above;
        var cameras = Camera.InOrder;
        for (var i = cameras.Length - 1; i >= 0; i--)
        {
            if (cameras[i].IsRunning && !cameras[i].Target.Exists() && ListOf(cameras[i]).Hit(screenPoint) is { } hit)
                return hit;
        }
        return null;
    }

    /// <summary>Lets go of all that was shown.</summary>
    internal static void Reset()
    {
        Lists.Clear();
        Frame.Dispose();
        CanvasKeepsPicture = false;
        CardPicture.BeginScene();
        PicturesAhead.BeginScene();
    }

    static DrawList ListOf(Camera camera)
    {
        if (Lists.TryGetValue(camera, out var list))
            return list;
        foreach (var gone in Lists.Keys.Where(known => known.IsDestroyed).ToArray())
            Lists.Remove(gone);
        return Lists[camera] = new(camera);
    }
}
