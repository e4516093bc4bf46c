[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Engine.Tests;

/// <summary>Gives each test a new run of the game and short ways to turn its clock.</summary>
public abstract class GameTest : IDisposable
{
    readonly List<ErrorLine> errors = [];

    protected GameTest()
    {
        Game.Reset();
        Log.Written += Listen;
    }

    /// <summary>Error lines since the start of the test.</summary>
    protected IReadOnlyList<ErrorLine> Errors => errors;

    public void Dispose()
    {
        Log.Written -= Listen;
        Game.Reset();
        GC.SuppressFinalize(this);
    }

    protected static void Steps(int count)
    {
        for (var i = 0; i < count; i++)
            Game.Step();
    }

    protected static void Seconds(float seconds) => Steps((int)MathF.Round(seconds * 60));

    /// <summary>What was noted since the last look; the notes begin anew.</summary>
    protected static string Take(List<string> notes, string between = ", ")
    {
        var all = string.Join(between, notes);
        notes.Clear();
        return all;
    }

    /// <summary>Loads a scene made on the spot and runs its first step.</summary>
    protected static Scene Load(Action<SceneObject> build, string name = "Test")
    {
        Scenes.Register(name, build);
        Scenes.Load(name);
        Game.Step();
        return Scenes.Current;
    }

    void Listen(string level, string text)
    {
        if (level == "error")
            errors.Add(new(text));
    }
}
