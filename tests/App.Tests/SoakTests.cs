using System.Runtime.CompilerServices;
using Engine;

namespace App.Tests;

/// <summary>Leaves every scene and looks for what it forgot to take along.</summary>
public class SoakTests : AppTest
{
    const string QuietScene = "Quiet";

    readonly List<string> subscribed = [];

    public SoakTests()
    {
        Scenes.Register(QuietScene, _ => { });
        Log.Written += Listen;
    }

    public override void Dispose()
    {
        Log.Written -= Listen;
        base.Dispose();
    }

    [Theory]
    [MemberData(nameof(ToddlerTests.Plays), MemberType = typeof(ToddlerTests))]
    public void NothingOfASceneOutlivesIt(string scene, int seed)
    {
        var left = Visit(scene, seed);
        Player.Enter(QuietScene);
        Player.Wait(1);

        GC.Collect();
        Assert.False(left.IsAlive, $"Something still holds the scene {scene}.");
        Assert.Empty(subscribed);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Visit(string scene, int seed)
    {
        Enter(scene);
        var root = new WeakReference(Scenes.Current.Root);
        new Toddler(seed).Play(seconds: 3);
        return root;
    }

    void Listen(string level, string text)
    {
        if (text.EndsWith("still subscribed."))
            subscribed.Add(text);
    }
}
