using Engine;
using KVT.VornPlatform.Bridge;

namespace App.Tests.Platform;

/// <summary>Starts a run of the platform on an empty folder and listens to its log.</summary>
public abstract class PlatformTest : IDisposable
{
    readonly List<string> log = [];

    protected PlatformTest()
    {
        Game.Reset();
        Log.Written += Listen;
    }

    /// <summary>Every line, with its level before it.</summary>
    protected IReadOnlyList<string> Lines => log;

    protected IEnumerable<string> Errors => log.Where(line => line.StartsWith("error"));

    public virtual void Dispose()
    {
        Log.Written -= Listen;
        Game.Reset();
        GC.SuppressFinalize(this);
    }

    /// <summary>Enters a scene "Start" that holds the app controller and whatever else is built into it.</summary>
    protected static T Start<T>(Action<T>? setUp = null, Action<SceneObject>? build = null) where T : AppController, new()
    {
        Scenes.Register("Start", root =>
        {
            root.Child("App").With(setUp);
            build?.Invoke(root);
        });
        Scenes.Load("Start");
        Steps(2);
        return (T)AppController.Instance!;
    }

    protected static AppController Start(Action<AppController>? setUp = null, Action<SceneObject>? build = null) =>
        Start<AppController>(setUp, build);

    protected static void Steps(int count)
    {
        for (int i = 0; i < count; i++)
            Game.Step();
    }

    protected static void Seconds(float seconds) => Steps((int)MathF.Round(seconds * 60));

    void Listen(string level, string text)
    {
        lock (log)
            log.Add($"{level} {text}");
    }
}
