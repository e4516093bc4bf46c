using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace KVT.VornPlatform.Core.Tests;

/// <summary>A web server on the loopback address that has the given files, and answers badly where a test wants it.</summary>
public sealed class FileServer : IDisposable
{
    readonly HttpListener listener;
    readonly List<string> requests = [];

    public FileServer()
    {
        (listener, Url) = Listen(triesLeft: 10);
        _ = Serve();
    }

    /// <summary>The base address, with a final slash.</summary>
    public string Url { get; }

    /// <summary>By path without a leading slash.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Paths whose answer breaks off in the middle.</summary>
    public HashSet<string> CutShort { get; } = [];

    /// <summary>Paths whose answer stops coming in the middle, without an end.</summary>
    public HashSet<string> Stalling { get; } = [];

    /// <summary>Paths whose answer comes bit by bit, as over a slow line.</summary>
    public HashSet<string> Trickling { get; } = [];

    /// <summary>Paths whose answer begins, but goes on only once they are taken out again.</summary>
    public ConcurrentDictionary<string, bool> Held { get; } = [];

    /// <summary>How many requests for a path are refused before it is answered.</summary>
    public Dictionary<string, int> Unavailable { get; } = [];

    public List<string> Requests
    {
        get
        {
            lock (requests)
                return [.. requests];
        }
    }

    /// <summary>What the last request brought along.</summary>
    public string LastBody { get; private set; } = "";

    /// <summary>Somebody else may take a free port just before the server does; then another one serves.</summary>
    static (HttpListener Listener, string Url) Listen(int triesLeft)
    {
        using var probe = new TcpListener(IPAddress.Loopback, 0);
        probe.Start();
        var url = $"http://127.0.0.1:{((IPEndPoint)probe.LocalEndpoint).Port}/";
        probe.Stop();

        var listener = new HttpListener();
        listener.Prefixes.Add(url);
        try
        {
            listener.Start();
            return (listener, url);
        }
        catch (HttpListenerException) when (triesLeft > 0)
        {
            return Listen(triesLeft - 1);
        }
    }

    public string this[string path]
    {
        set => Files[path] = Encoding.UTF8.GetBytes(value);
    }

    public void Dispose() => listener.Close();

    async Task Serve()
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try
            {
                context = await listener.GetContextAsync();
            }
            catch (Exception stopped) when (stopped is HttpListenerException or ObjectDisposedException)
            {
                return;
            }

            var path = Uri.UnescapeDataString(context.Request.Url!.AbsolutePath).TrimStart('/');
            lock (requests)
                requests.Add(path);

            using (var body = new StreamReader(context.Request.InputStream))
                LastBody = await body.ReadToEndAsync();

            if (Unavailable.GetValueOrDefault(path) > 0)
            {
                Unavailable[path]--;
                context.Response.StatusCode = (int)HttpStatusCode.ServiceUnavailable;
                context.Response.Close();
                continue;
            }

            if (Files.GetValueOrDefault(path) is not { } file)
                _ = Miss(context.Response, path);
            else if (Trickling.Contains(path))
                _ = Trickle(context.Response, file);
            else
                _ = Send(context.Response, file, path);
        }
    }

    async Task Miss(HttpListenerResponse response, string path)
    {
        await WhileHeld(path);
        response.StatusCode = (int)HttpStatusCode.NotFound;
        response.Close();
    }

    async Task WhileHeld(string path)
    {
        while (Held.ContainsKey(path))
            await Task.Delay(10);
    }

    static async Task Trickle(HttpListenerResponse response, byte[] body)
    {
        const int Pieces = 20;
        response.ContentLength64 = body.Length;
        foreach (var piece in body.Chunk(1 + body.Length / Pieces))
        {
            await Task.Delay(200);
            await response.OutputStream.WriteAsync(piece);
            await response.OutputStream.FlushAsync();
        }
        response.Close();
    }

    async Task Send(HttpListenerResponse response, byte[] body, string path)
    {
        var half = body.Length / 2;
        try
        {
            response.ContentLength64 = body.Length;
            await response.OutputStream.WriteAsync(body.AsMemory(0, half));
            await response.OutputStream.FlushAsync();
            if (Stalling.Contains(path))
                return;
            await WhileHeld(path);
            if (CutShort.Contains(path))
            {
                response.Abort();
                return;
            }
            await response.OutputStream.WriteAsync(body.AsMemory(half));
            response.Close();
        }
        catch (Exception hungUp) when (hungUp is HttpListenerException or IOException or ObjectDisposedException)
        {
            // The client went away before the end, as some tests want it to.
        }
    }
}
