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

    static readonly TimeSpan Patience = TimeSpan.FromSeconds(5);

    static readonly string Folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { } runtime
        && Directory.Exists(runtime)
        ? runtime
        : Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);

    static readonly string Door = Path.Combine(Folder, "zorla.door");

    static readonly byte[] Answered = [1];

    readonly FileStream? held;
    Socket? door;

    OnlyCopy(FileStream? held) => this.held = held;

    /// <summary>Null when another copy runs; it has got the link then.</summary>
    public static OnlyCopy? Claim(string? link)
    {
        var file = Path.Combine(Folder, "zorla.lock");
        try
        {
            Directory.CreateDirectory(Folder);
            return new(new(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            if (File.Exists(file) && Knock(link ?? ""))
                return null;
            // The disk is full, or another copy hangs. Neither may keep a child from playing.
            Log.Warning($"The app starts without looking after further copies: {error.Message}");
            return new(held: null);
        }
    }

    /// <summary>
    /// Begins to listen for further starts; each brings its link, or the empty text, in a step of the game. Call it in one, too:
    /// an app that hangs must not answer, or nobody could start it anew.
    /// </summary>
    public void Listen(Action<string> started)
    {
        if (held == null)
            return;
        File.Delete(Door);
        door = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        door.Bind(new UnixDomainSocketEndPoint(Door));
        door.Listen();
        _ = Answer(door, started);
    }

    public void Dispose()
    {
        if (held == null)
            return;
        door?.Dispose();
        File.Delete(Door);
        held.Dispose();
    }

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

    /// <summary>
    /// Whether the first copy answers. It may have begun only a moment ago, so it is given time to open its door.
    /// </summary>
    static bool Knock(string link)
    {
        for (var began = Stopwatch.GetTimestamp(); Stopwatch.GetElapsedTime(began) < Patience; Thread.Sleep(50))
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
            catch (SocketException error) when (error.SocketErrorCode is SocketError.TimedOut or SocketError.WouldBlock)
            {
                return false;
            }
            catch (SocketException)
            {
                // Not open yet.
            }
        }
        return false;
    }
}
