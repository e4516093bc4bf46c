using System.Runtime.CompilerServices;
using Engine;

namespace App.Tests;

/// <summary>A long afternoon in the app, from one screen and game to the next.</summary>
public class SoakTests : AppTest
{
    const int Rounds = 2;

    [Fact]
    public void NothingOfASceneOutlivesIt()
    {
        var subscribed = new List<string>();
        Log.Written += (_, text) =>
        {
            if (text.EndsWith("still subscribed."))
                subscribed.Add(text);
        };
        var names = Scenes.Names.ToArray();
        var left = new List<(string Scene, WeakReference Root)>();
        for (var round = 0; round < Rounds; round++)
        {
            foreach (var name in names)
                left.Add((name, Visit(name)));
        }
        // The last one still lives.
        Visit(names[0]);

        GC.Collect();
        Assert.Equal([], left.Where(it => it.Root.IsAlive).Select(it => it.Scene));
        Assert.Equal([], subscribed);
    }

    [MethodImpl(MethodImplOptions.NoInlining)]
    static WeakReference Visit(string name)
    {
        Enter(name);
        // Some lead on by themselves.
        Player.Wait(seconds: 6);
        return new(Scenes.Current.Root);
    }
}
