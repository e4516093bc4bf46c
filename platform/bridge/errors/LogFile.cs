using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Keeps the log of this run, and of the one before, where a parent can find it.</summary>
static class LogFile
{
    static TextWriter? file;
    static DateOnly day;

    public static void Begin()
    {
        if (file is not null)
            return;
        // What is told while the folder is chosen belongs there, too.
        StringWriter early = new();
        file = TextWriter.Synchronized(early);
        Log.Written += Write;
        try
        {
            string path = Path.Combine(Directory.CreateDirectory(AppFolders.For("logs")).FullName, "zorla.log");
            if (File.Exists(path))
                File.Move(path, path + ".before", overwrite: true);
            var log = TextWriter.Synchronized(new StreamWriter(path) { AutoFlush = true });
            log.Write(early);
            file = log;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Written -= Write;
            file = null;
            Log.Warning($"This run has no log file: {error.Message}");
        }
    }

    static void Write(string level, string text)
    {
        try
        {
            var now = DateTime.Now;
            lock (file!)
            {
                if (day != DateOnly.FromDateTime(now))
                    file.WriteLine($"{day = DateOnly.FromDateTime(now):yyyy-MM-dd}");
                file.WriteLine($"{now:HH:mm:ss.fff} {level} {text}");
            }
        }
        catch (IOException)
        {
            // The disk is full. The line went to the console too.
        }
    }
}
