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

    static readonly string Folder = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } runtime && Directory.Exists(runtime)
        ? runtime
        : Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create);

    static readonly string Door = Path.Combine(Folder, "zorla.door");

    readonly FileStream held;
    Socket? door;

    OnlyCopy(FileStream held) => this.held = held;

    /// <summary>Null when another copy runs; it has got the link then.</summary>
    public static OnlyCopy? Claim(string? link)
    {
        try
        {
            return new(new(Path.Combine(Folder, "zorla.lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException)
        {
            Knock(link ?? "");
            return null;
        }
    }

    /// <summary>Begins to listen for further starts; each brings its link, or the empty text, in a step of the game.</summary>
    public void Listen(Action<string> started)
    {
        File.Delete(Door);
        door = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        door.Bind(new UnixDomainSocketEndPoint(Door));
        door.Listen();
        _ = Answer(door, started);
    }

    public void Dispose()
    {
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

    /// <summary>The first copy may have begun only a moment ago, so it is given time to open its door.</summary>
    static void Knock(string link)
    {
        for (var end = DateTime.UtcNow + Patience; DateTime.UtcNow < end; Thread.Sleep(50))
        {
            try
            {
                using var door = new Socket(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
                door.Connect(new UnixDomainSocketEndPoint(Door));
                door.Send(Encoding.UTF8.GetBytes(link));
                return;
            }
            catch (SocketException)
            {
                // Not open yet.
            }
        }
        Log.Warning("The app runs already but does not answer.");
    }
}
