using System.Diagnostics;
using System.Net.Sockets;
using System.Text;
using Engine;

namespace Zorla.Desktop;

/// <summary>
/// Sees to it that one copy of the app runs. A second start hands its link to the first, which comes to the front, and ends:
/// small hands start an app many times over.
/// </summary>
sealed class OnlyCopy : IDisposable
{
    const int LongestLink = 4096;

    /// <summary>Longer than a copy that ends may need to save a drawing.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(6);

    static readonly string Folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } runtime
        && Directory.Exists(runtime)
        ? runtime
        : Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    static readonly string Door = Path.Combine(Folder, "zorla.door");
    static readonly string Lock = Path.Combine(Folder, "zorla.lock");

    static readonly byte[] Answered = [1];

    /// <summary>Held until the process is gone: what it still saves in its last moments, the next copy must find.</summary>
    static FileStream? held;

    Socket? door;

    OnlyCopy() { }

    /// <summary>Null when another copy runs; it has got the link then.</summary>
    public static OnlyCopy? Claim(string? link)
    {
        // Another copy may have begun only a moment ago and have no door yet, or be about to end and have none any more.
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < Patience; Thread.Sleep(50))
        {
            if (Knock(link ?? ""))
                return null;
            if (Hold() || !File.Exists(Lock))
                return new();
        }
        Log.Warning("Another copy of the app neither answers nor ends. That must not keep a child from playing.");
        return new();
    }

    /// <summary>
    /// Begins to listen for further starts; each brings its link, or the empty text, in a step of the game. Call it in one, too:
    /// an app that hangs must not answer, or nobody could start it anew.
    /// </summary>
    public void Listen(Action<string> started)
    {
        try
        {
            // It may be left from a copy that was killed, or belong to one that hangs.
            File.Delete(Door);
            door = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            door.Bind(new UnixDomainSocketEndPoint(Door));
            door.Listen();
            _ = Answer(door, started);
        }
        catch (Exception error) when (error is SocketException or ArgumentException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Further starts of the app will not find this one: {error.Message}");
        }
    }

    public void Dispose() => door?.Dispose();

    static async Task Answer(Socket door, Action<string> started)
    {
        var link = new byte[LongestLink];
        while (true)
        {
            try
            {
                using var guest = await door.AcceptAsync();
                var length = await guest.ReceiveAsync(link);
                started(Encoding.UTF8.GetString(link, 0, length));
                await guest.SendAsync(Answered);
            }
            catch (ObjectDisposedException)
            {
                return;
            }
            catch (SocketException error)
            {
                Log.Warning($"A second start could not be answered: {error.Message}");
            }
        }
    }

    /// <summary>False when nobody is there, or nobody who answers.</summary>
    static bool Knock(string link)
    {
        try
        {
            using var door = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
            door.Connect(new UnixDomainSocketEndPoint(Door));
            door.Send(Encoding.UTF8.GetBytes(link));
            door.Shutdown(SocketShutdown.Send);
            door.ReceiveTimeout = (int)Patience.TotalMilliseconds;
            return door.Receive(new byte[Answered.Length]) > 0;
        }
        catch (Exception error) when (error is SocketException or ArgumentException)
        {
            return false;
        }
    }

    /// <summary>Whether no other copy holds the lock: from now on this one does, if it may.</summary>
    static bool Hold()
    {
        try
        {
            Directory.CreateDirectory(Folder);
            held = new(Lock, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            return true;
        }
        catch (UnauthorizedAccessException)
        {
            // It was left by somebody with more rights. To wait would not help.
            return true;
        }
        catch (IOException)
        {
            return false;
        }
    }
}
