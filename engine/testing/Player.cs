using System.Numerics;
using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Plays as a child does: finds things by name, puts fingers on them and lets time pass. Fingers go the way of real ones, so a
/// thing that is covered, switched off or outside the screen cannot be touched. What fails says what was on the screen.
/// </summary>
/// <remarks>
/// A name is that of a visible object, with or without some of its parents before it: "Apple", "Tray/Apple". The mark of a copy
/// may be left out. A scene is no object: its name finds only what is called so inside it.
/// </remarks>
public static class Player
{
    /// <summary>How long a finger stays down in a tap.</summary>
    const float TapSeconds = 0.05f;

    const float SecondTapAfter = 0.1f;

    /// <summary>How long a tap waits for a button that has just appeared: these ignore fingers for a moment.</summary>
    const float MostSecondsToReact = 0.5f;

    const string CopyMark = "(Clone)";

    // Where a finger tries to reach a thing that is partly covered, as parts of its width and height.
    static readonly Vector2[] Spots =
    [
        new(0.5f), new(0.5f, 0.25f), new(0.5f, 0.75f), new(0.25f, 0.5f), new(0.75f, 0.5f), new(0.2f), new(0.8f), new(0.2f, 0.8f),
        new(0.8f, 0.2f),
    ];

    /// <summary>Where failures leave a picture of the screen; none when not set.</summary>
    public static string? PictureFolder { get; set; } = Environment.GetEnvironmentVariable("PLAY_PICTURES");

    static Player() => ScreenText.Listen();

    // Finding

    /// <summary>The first visible object of that name, or a failure.</summary>
    public static SceneObject Find(string name) => Look(name) ?? throw Failure($"There is no visible \"{name}\".");

    public static T Find<T>(string name) where T : class =>
        Find(name).Find<T>() ?? throw Failure($"\"{name}\" has no {typeof(T).Name}.");

    /// <summary>Whether a visible object of that name is there now.</summary>
    public static bool Sees(string name) => Look(name) != null;

    /// <summary>Whether a finger could touch a visible object of that name now.</summary>
    public static bool CanReach(string name) => Look(name) is { } it && TryReach(it, out _, out _);

    /// <summary>All visible objects of that name, in tree order.</summary>
    public static List<SceneObject> FindAll(string name)
    {
        var found = new List<SceneObject>();
        foreach (var scene in Scenes.Loaded)
            CollectBelow(scene.Root, name.Split('/'), found, onlyFirst: false);
        return found;
    }

    /// <summary>The middle of an object on the screen, in screen pixels from the lower left.</summary>
    public static Vector2 PlaceOf(SceneObject it) => PlaceIn(it.Transform, new(0.5f));

    public static Vector2 PlaceOf(string name) => PlaceOf(Find(name));

    // Touching

    public static void Tap(string name) => Tap(Find(name));

    public static void Tap(SceneObject it)
    {
        if (it.Find<Control>() is { } control)
        {
            for (var left = MostSecondsToReact; !control.Reacts && control.Exists() && left > 0; left -= Game.StepSeconds)
                Game.Step();
        }
        Tap(Reach(it));
    }

    public static void Tap(Vector2 place) => Hold(place, TapSeconds);

    public static void DoubleTap(string name) => DoubleTap(Reach(Find(name)));

    public static void DoubleTap(Vector2 place)
    {
        Tap(place);
        Wait(SecondTapAfter);
        Tap(place);
    }

    public static void Hold(string name, float seconds) => Hold(Reach(Find(name)), seconds);

    public static void Hold(Vector2 place, float seconds)
    {
        Press(place);
        Wait(seconds);
        Release();
    }

    /// <summary>Drags one thing onto another.</summary>
    public static void Drag(string name, string onto, float seconds = 0.5f) => Drag(Find(name), Find(onto), seconds);

    public static void Drag(SceneObject it, SceneObject onto, float seconds = 0.5f) => Drag(it, PlaceOf(onto), seconds);

    public static void Drag(string name, Vector2 to, float seconds = 0.5f) => Drag(Find(name), to, seconds);

    public static void Drag(SceneObject it, Vector2 to, float seconds = 0.5f) => Drag(seconds, Reach(it), to);

    /// <summary>Puts a finger down at the first point and lifts it at the last.</summary>
    public static void Drag(float seconds, params Vector2[] way) => DragTogether(seconds, way);

    /// <summary>Drags with several fingers at once, each along points of its own.</summary>
    public static void DragTogether(float seconds, params Vector2[][] ways)
    {
        for (var finger = 0; finger < ways.Length; finger++)
            Input.Press(finger, ways[finger][0]);
        Game.Step();

        var steps = Math.Max(1, (int)MathF.Round(seconds / Game.StepSeconds));
        for (var step = 1; step <= steps; step++)
        {
            for (var finger = 0; finger < ways.Length; finger++)
                Input.Move(finger, Along(ways[finger], (float)step / steps));
            Game.Step();
        }
        for (var finger = 0; finger < ways.Length; finger++)
            Input.Release(finger, ways[finger][^1]);
        Game.Step();
    }

    /// <summary>Puts a finger down and leaves it there, for tests that look at things in mid-drag.</summary>
    public static void Press(Vector2 place, int finger = 0)
    {
        Input.Press(finger, place);
        Game.Step();
    }

    public static void Press(string name, int finger = 0) => Press(Reach(Find(name)), finger);

    /// <summary>Moves a finger that is down.</summary>
    public static void Move(Vector2 to, float seconds = 0.25f, int finger = 0)
    {
        var from = FingerPlace(finger);
        var steps = Math.Max(1, (int)MathF.Round(seconds / Game.StepSeconds));
        for (var step = 1; step <= steps; step++)
        {
            Input.Move(finger, Vector2.Lerp(from, to, (float)step / steps));
            Game.Step();
        }
    }

    public static void Release(int finger = 0)
    {
        Input.Release(finger, FingerPlace(finger));
        Game.Step();
    }

    // Time

    public static void Wait(float seconds)
    {
        for (var left = (int)MathF.Round(seconds / Game.StepSeconds); left > 0; left--)
            Game.Step();
    }

    /// <summary>Lets time pass until something is true; fails after so many seconds.</summary>
    public static void WaitUntil(Func<bool> test, float within = 10, [CallerArgumentExpression(nameof(test))] string what = "")
    {
        for (var left = (int)MathF.Ceiling(within / Game.StepSeconds); !test(); left--)
        {
            if (left <= 0)
                throw Failure($"{within} s went by, but not yet: {what.Replace("() => ", "")}.");
            Game.Step();
        }
    }

    /// <summary>Lets time pass until an object of that name is visible.</summary>
    public static SceneObject WaitFor(string name, float within = 10)
    {
        WaitUntil(() => Sees(name), within, $"\"{name}\" is visible");
        return Find(name);
    }

    /// <summary>Lets time pass until no object of that name is visible.</summary>
    public static void WaitForEnd(string name, float within = 10) => WaitUntil(() => !Sees(name), within, $"\"{name}\" is gone");

    /// <summary>Loads a scene as the only one and runs its first step.</summary>
    public static Scene Enter(string scene)
    {
        var load = Scenes.Load(scene) ?? throw Failure($"There is no scene \"{scene}\".");
        WaitUntil(() => load.IsDone, what: $"the scene \"{scene}\" is loaded");
        return Scenes.Current;
    }

    // Seeing

    /// <summary>Writes what the screen shows to a PNG file.</summary>
    public static void TakePicture(string file, int width = 1024)
    {
        var height = (int)MathF.Round(width / Screen.Ratio);
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        Game.Draw(surface.Canvas, width, height);
        using var picture = surface.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        if (Path.GetDirectoryName(Path.GetFullPath(file)) is { } folder)
            Directory.CreateDirectory(folder);
        File.WriteAllBytes(file, data.ToArray());
    }

    /// <summary>What a finger could touch now, and all words, as a tree with places in screen pixels.</summary>
    public static string DescribeScreen() => ScreenText.Write();

    static PlayException Failure(string reason)
    {
        var text = $"{reason}\n{DescribeScreen()}";
        if (!string.IsNullOrEmpty(PictureFolder))
        {
            var file = Path.Combine(PictureFolder, $"failure-{Environment.ProcessId}-{Game.StepNumber}.png");
            TakePicture(file);
            text += $"\nPicture: {file}";
        }
        return new(text);
    }

    static SceneObject? Look(string name)
    {
        var names = name.Split('/');
        var found = new List<SceneObject>();
        foreach (var scene in Scenes.Loaded)
        {
            CollectBelow(scene.Root, names, found, onlyFirst: true);
            if (found.Count > 0)
                return found[0];
        }
        return null;
    }

    static void Collect(SceneObject it, string[] names, List<SceneObject> found, bool onlyFirst)
    {
        if (!it.ActiveSelf || it.IsDestroyed || it.Get<Canvas>() is { Enabled: false })
            return;
        if (IsCalled(it, names))
            found.Add(it);
        CollectBelow(it, names, found, onlyFirst);
    }

    static void CollectBelow(SceneObject it, string[] names, List<SceneObject> found, bool onlyFirst)
    {
        for (var i = 0; i < it.Children.Count && !(onlyFirst && found.Count > 0); i++)
            Collect(it.Children[i], names, found, onlyFirst);
    }

    // The last name is the object's own, the others are found among its parents in that order.
    static bool IsCalled(SceneObject it, string[] names)
    {
        if (!Matches(it, names[^1]))
            return false;
        var left = names.Length - 2;
        for (var above = it.Parent; above != null && left >= 0; above = above.Parent)
        {
            if (Matches(above, names[left]))
                left--;
        }
        return left < 0;
    }

    static bool Matches(SceneObject it, string name) =>
        it.Name == name
        || it.Name.EndsWith(CopyMark, StringComparison.Ordinal) && it.Name.AsSpan()[..^CopyMark.Length].SequenceEqual(name);

    /// <summary>A point of the screen where a finger really meets the object.</summary>
    static Vector2 Reach(SceneObject it)
    {
        if (TryReach(it, out var place, out var cover))
            return place;
        var reason = cover != null ? $"\"{cover.Object.Path}\" covers it"
            : TargetsIn(it).Count == 0 ? "its picture is missing, or lacks .Touchable()"
            : "it is outside the screen, has no size, or its group lets fingers through";
        throw Failure($"\"{it.Path}\" cannot be touched: {reason}.");
    }

    static bool TryReach(SceneObject it, out Vector2 place, out Graphic? cover)
    {
        cover = null;
        place = PlaceOf(it);
        var targets = TargetsIn(it);
        foreach (var target in targets)
        {
            foreach (var spot in Spots)
            {
                place = PlaceIn(target.Transform, spot);
                if (!IsOnScreen(place))
                    continue;
                var hit = Drawing.Hit(place);
                if (hit != null && IsWithin(hit.Object, it))
                    return true;
                cover ??= hit;
            }
        }
        // What catches no touch lets it through: to what holds it, or to a game that follows all fingers.
        return targets.Count == 0 && (!WaitsForTouch(it) || Drawing.Hit(place) is { } holder && IsWithin(it, holder.Object));
    }

    static bool WaitsForTouch(SceneObject it) =>
        it.Components.Any(component => component.Enabled && component is IPointerDown or IPointerClick or IBeginDrag);

    static List<Graphic> TargetsIn(SceneObject it) =>
        it.FindAll<Graphic>().FindAll(graphic => graphic.IsRunning && graphic.CatchesTouch);

    internal static bool IsOnScreen(Vector2 place) =>
        place.X < Screen.Width && place.Y < Screen.Height + Screen.Beyond && place == Screen.Inside(place);

    internal static Vector2 PlaceIn(Transform transform, Vector2 part)
    {
        var rect = transform.Rect;
        return Camera.Showing(transform.Object).ToScreen(transform.ToWorld(rect.Min + rect.Size * part));
    }

    internal static bool IsWithin(SceneObject it, SceneObject whole)
    {
        for (var at = it; at != null; at = at.Parent)
        {
            if (at == whole)
                return true;
        }
        return false;
    }

    static Vector2 FingerPlace(int finger)
    {
        foreach (var touch in Input.Touches)
        {
            if (touch.Finger == finger && touch.Phase is not (TouchPhase.Ended or TouchPhase.Cancelled))
                return touch.Position;
        }
        throw Failure($"Finger {finger} is not down.");
    }

    /// <summary>A point on a way of straight legs, by its share of the whole length.</summary>
    static Vector2 Along(Vector2[] way, float share)
    {
        var whole = 0f;
        for (var i = 1; i < way.Length; i++)
            whole += Vector2.Distance(way[i - 1], way[i]);
        var left = whole * share;
        for (var i = 1; i < way.Length; i++)
        {
            var leg = Vector2.Distance(way[i - 1], way[i]);
            if (left <= leg && leg > 0)
                return Vector2.Lerp(way[i - 1], way[i], left / leg);
            left -= leg;
        }
        return way[^1];
    }
}
