namespace Engine;

/// <summary>Lines for people: time, level, text, to standard output, in release builds too.</summary>
public static class Log
{
    // Kept from the start, since the app may redirect the console into this log.
    static readonly TextWriter Output = TextWriter.Synchronized(Console.Out);

    static readonly HashSet<string> Known = [];

    /// <summary>Hears every line; tests read it, the app may keep a file.</summary>
    public static event Action<string, string>? Written;

    /// <summary>For whoever looks into the file of this run, not for the console.</summary>
    public static void Note(string text) => Tell("note", text);

    public static void Info(string text) => Write("info", text);

    public static void Warning(string text) => Write("warning", text);

    public static void Error(string text) => Write("error", text);

    public static void Error(string text, Exception error) => Write("error", $"{text}: {error}");

    /// <summary>For what goes wrong again each time that somebody asks for it.</summary>
    public static void ErrorOnce(string text)
    {
        lock (Known)
        {
            if (!Known.Add(text))
                return;
        }
        Error(text);
    }

    /// <summary>A new run may tell everything again.</summary>
    internal static void Reset()
    {
        lock (Known)
            Known.Clear();
    }

    static void Write(string level, string text)
    {
        Print($"{DateTime.Now:HH:mm:ss.fff} {level} {text}");
        Tell(level, text);
    }

    static void Print(string line)
    {
        try
        {
            Output.WriteLine(line);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The output is closed, or goes to a disk that is full: nothing that ends a game.
        }
    }

    static void Tell(string level, string text)
    {
        foreach (var listener in Delegate.EnumerateInvocationList(Written))
        {
            try
            {
                listener(level, text);
            }
            catch (Exception error)
            {
                Print($"A listener to the log failed: {error}");
            }
        }
    }
}
