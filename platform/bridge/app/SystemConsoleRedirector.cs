using System.Runtime.CompilerServices;
using System.Text;
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Sends what any thread writes to the console to the engine's log, line by line.</summary>
public sealed class SystemConsoleRedirector : TextWriter
{
    readonly StringBuilder _buffer = new();

    SystemConsoleRedirector() => NewLine = "\n";

    public override Encoding Encoding => Encoding.Default;

    public static void RedirectConsoleToDebug()
    {
        // The log writes to the console as it was when the log was first used; later it would write to itself.
        RuntimeHelpers.RunClassConstructor(typeof(Log).TypeHandle);
        Console.SetOut(new SystemConsoleRedirector());
    }

    public override void Write(string? text) => Write(text.AsSpan());
    public override void Write(char character) => Write([character]);
    public override void Write(char[] characters, int index, int count) => Write(characters.AsSpan(index, count));

    public override void Write(ReadOnlySpan<char> text)
    {
        if (text.IsEmpty)
            return;
        lock (_buffer)
        {
            bool endsLine = text[^1] == '\n';
            _buffer.Append(endsLine ? text[..^1] : text);
            if (!endsLine)
                return;
        }
        Flush();
    }

    public override void Flush()
    {
        string line;
        lock (_buffer)
        {
            line = _buffer.ToString();
            _buffer.Clear();
        }
        Log.Info(line);
    }
}
