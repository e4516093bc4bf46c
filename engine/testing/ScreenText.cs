/*
 * Describes the loaded scenes as indented text, so that a failure report shows what a player could
 * have touched or read. Write walks each scene's tree through Visit, which asks Words and Touch
 * about every object it reaches and collects lines in one shared list. Beside that, a short list
 * of recent errors is filled by event handlers and appended at the end.
 */
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>The screen in words, for the failures of the <see cref="Player"/>.</summary>
static class ScreenText
{
    const int MostLines = 80;
    const int MostErrors = 5;

    static readonly List<string> RecentErrors = [];

    /// <summary>
    /// Subscribes once, at the first use of any member of this class. Listen has an empty body
    /// because calling it is enough to trigger this; errors logged earlier are not kept.
    /// </summary>
    static ScreenText()
    {
        Log.Written += (level, text) =>
        {
            if (level != "error")
                return;
            lock (RecentErrors)
            {
                RecentErrors.Add(text);
                if (RecentErrors.Count > MostErrors)
                    RecentErrors.RemoveAt(0);
            }
        };
        Game.WasReset += () =>
        {
            lock (RecentErrors)
                RecentErrors.Clear();
        };
    }

    /// <summary>Begins to keep the last error lines.</summary>
    public static void Listen() { }

    public static string Write()
    {
        var lines = new List<string>();
        foreach (var scene in Scenes.Loaded)
        {
            if (scene.IsLoaded)
                Visit(scene.Root, 1, lines);
        }
        var text = new StringBuilder($"On the screen after {Game.Time:0.00} s, what can be touched or read:");
        if (lines.Count == 0)
            text.Append("\n  nothing");
        foreach (var line in lines.Take(MostLines))
            text.Append('\n').Append(line);
        // With 83 lines, 80 are written and the last one says that 3 more follow.
        if (lines.Count > MostLines)
            text.Append($"\n  … and {lines.Count - MostLines} more lines");
        lock (RecentErrors)
        {
            if (RecentErrors.Count > 0)
                text.Append("\nLast errors:\n  ").AppendJoin("\n  ", RecentErrors);
        }
        return text.ToString();
    }

    /// <summary>Writes an object when it can be touched or read, or has something below it that can.</summary>
    static bool Visit(SceneObject it, int depth, List<string> lines)
    {
        // Leaves out the whole branch, children included, not just this object.
        if (!it.ActiveSelf || it.IsDestroyed || it.Get<Canvas>() is { Enabled: false })
            return false;
        // Holds the parent's place before its children add theirs, since only they can tell
        // whether a wordless parent is needed.
        var line = lines.Count;
        lines.Add("");
        var own = Words(it) + Touch(it);
        var any = own != "";
        // The |= operator does not short-circuit, so later children are still visited after one
        // has answered true.
        foreach (var child in it.Children)
            any |= Visit(child, depth + 1, lines);
        if (any)
            lines[line] = $"{new string(' ', depth * 2)}{it.Name}{own}";
        else
            lines.RemoveRange(line, lines.Count - line);
        return any;
    }

    static string Words(SceneObject it) =>
        it.Get<Text>() is { IsRunning: true, Content.Length: > 0 } text ? $" \"{text.Content}\"" : "";

    /// <summary>
    /// Null joins as empty text, so an object without touch or words counts as having nothing of
    /// its own.
    /// </summary>
    static string? Touch(SceneObject it)
    {
        if (it.Get<Graphic>() is not { IsRunning: true, CatchesTouch: true })
            return null;
        // Opposite corners, so (100, 200) and (300, 260) give the middle 200, 230 and the size 200
        // x 60.
        var low = Player.PlaceIn(it.Transform, Vector2.Zero);
        var high = Player.PlaceIn(it.Transform, Vector2.One);
        var middle = (low + high) / 2;
        var size = Vector2.Abs(high - low);
        var hit = Player.IsOnScreen(middle) ? Drawing.Hit(middle)?.Object : null;
        var state = !Player.IsOnScreen(middle) ? ", outside the screen"
            : hit != null && Player.IsWithin(hit, it) ? ""
            : hit == null ? ", fingers pass through it"
            : $", under \"{hit.Name}\"";
        return $" at {middle.X:0}, {middle.Y:0} ({size.X:0} x {size.Y:0}{state})";
    }
}
