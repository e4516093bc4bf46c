using System.Reflection;
using System.Runtime.CompilerServices;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Activities;
using QUIB.Framework;

namespace App.Tests;

/// <summary>Leaves every scene and looks for what it forgot to take along.</summary>
public class SoakTests : AppTest
{
    const string QuietScene = "Quiet";
    const int MostMillisecondsToClose = 5000;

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
        // An open gate waits for an answer to whoever asked.
        App.ParentalAgeGate.OrNone()?.Close();
        Player.Enter(QuietScene);
        Player.Wait(1);

        // Films close beside the game.
        Assert.True(SpinWait.SpinUntil(() => IsAllGone(left), MostMillisecondsToClose),
            $"Something still holds {string.Join(", ", left.Where(it => it.Part.IsAlive).Select(it => it.Name))}.");
        Assert.Empty(subscribed);
    }

    [Fact]
    public void NothingGrowsFromSceneToScene()
    {
        // The start and the preloader lead on by themselves.
        string[] scenes =
            [.. ToddlerTests.OwnScenes.Except([QuietScene, AppScenes.First, PreloaderSceneController.SceneName])];
        var before = "";
        for (var round = 0; round < 3; round++)
        {
            foreach (var scene in scenes)
            {
                Enter(scene);
                Player.Wait(0.3f);
                Player.WaitUntil(() => !AppController.sceneTransitionInProgress);
            }
            // What is made on first use is there after the second round. The first look makes some of it itself.
            if (round <= 1)
                before = WhatStays();
        }
        Assert.Equal(before, WhatStays());
    }

    /// <summary>
    /// How many objects outlive all scenes, and how often a signal or a static event has the same listener again.
    /// A class that listens once, when it is first used, may come in any round.
    /// </summary>
    static string WhatStays()
    {
        var listeners =
            from part in new[]
            {
                typeof(Game), typeof(AppController), typeof(TemplateGame), typeof(AppObjects), typeof(GameScenes),
            }
            from type in part.Assembly.GetTypes().SelectMany(type => new[] { type, type.BaseType }).OfType<Type>().Distinct()
            where !type.ContainsGenericParameters
            from field in type.GetFields(AnyStatic | BindingFlags.DeclaredOnly)
            from listener in ListenersOf(field).CountBy(listener => listener.Method)
            where listener.Value > 1
            select $"{type.Name}.{field.Name}: {listener.Key.DeclaringType}.{listener.Key.Name} {listener.Value} times";
        return string.Join('\n', listeners.Order().Prepend($"{Count(Scenes.Kept.Root)} objects"));

        static int Count(SceneObject it) => 1 + it.Children.Sum(Count);
    }

    const BindingFlags AnyStatic = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    static Delegate[] ListenersOf(FieldInfo field)
    {
        object? listeners = null;
        if (field.FieldType.Name.StartsWith(nameof(Signal)))
        {
            var ofSignal = field.FieldType.GetProperty("Listeners", BindingFlags.Instance | BindingFlags.NonPublic)!;
            listeners = ofSignal.GetValue(field.GetValue(null));
        }
        else if (field.DeclaringType!.GetEvent(field.Name, AnyStatic) != null)
            listeners = field.GetValue(null);
        return (listeners as Delegate)?.GetInvocationList() ?? [];
    }

    static bool IsAllGone(List<(string Name, WeakReference Part)> left)
    {
        GC.Collect();
        return !left.Exists(it => it.Part.IsAlive);
    }

    /// <summary>Plays a little and answers all that the scene consisted of.</summary>
    [MethodImpl(MethodImplOptions.NoInlining)]
    static List<(string Name, WeakReference Part)> Visit(string scene, int seed)
    {
        Enter(scene);
        var root = Scenes.Current.Root;
        var parts = root.FindAll<Component>(inactive: true).ToHashSet();
        new Toddler(seed).Play(seconds: 3);
        parts.UnionWith(root.FindAll<Component>(inactive: true));
        return [.. parts.Select(part => ($"{part}", new WeakReference(part))), (scene, new(root))];
    }

    void Listen(string level, string text)
    {
        if (text.EndsWith("still subscribed."))
            subscribed.Add(text);
    }
}
