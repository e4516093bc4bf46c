/*
 * Drives scene loading through builders and objects that fail, leave, or ask for other scenes at
 * awkward moments. Load brings a named scene up in one call; where the steps in between matter, a
 * test uses Scenes.Register and Scenes.Load and steps the game itself. AtCreation runs a given
 * action in its creation step and records whether the later moments reached it. The two theories
 * take rows of a name and an action, and the name serves as the message when a check fails.
 */
namespace Engine.Tests;

/// <summary>Scene loads that go wrong, overlap or are asked for at odd moments.</summary>
public class SceneEdgeTests : GameTest
{
    sealed class AtCreation : Component
    {
        /// <summary>
        /// Has to be set while the scene is being built, because OnCreate calls it once the scene
        /// comes alive. By default it does nothing.
        /// </summary>
        public Action<SceneObject> Do = _ => { };
        public bool Started, Running;
        protected override void OnCreate() => Do(Object);
        protected override void OnEnable() => Running = true;
        protected override void OnStart() => Started = true;
    }

    /// <summary>
    /// Ways for an object to drop out of its row while the row is still being created. The last one
    /// needs the object Elsewhere, which the test's builder makes.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Departures => new()
    {
        { "destroyed at once", it => it.DestroyNow() },
        { "destroyed", it => it.Destroy() },
        { "switched off", it => it.SetActive(false) },
        { "failing", _ => throw new InvalidOperationException("as planned") },
        { "moved away", it => it.SetParent(it.Scene!.Root.FindChild("Elsewhere")) },
    };

    [Theory]
    [MemberData(nameof(Departures))]
    public void WhatAnObjectDoesInItsCreationStepHarmsNoSibling(string how, Action<SceneObject> leave)
    {
        AtCreation second = null!, third = null!;
        Load(root =>
        {
            var row = root.Child("Row");
            row.Child("First").With<AtCreation>(it => it.Do = leave);
            second = row.Child("Second").Add<AtCreation>();
            // Third sits where First goes in the "moved away" case, so the place that gains a
            // child during creation is checked as well as the one that loses it.
            third = root.Child("Elsewhere").Child("Third").Add<AtCreation>();
        });
        Assert.True(second is { Running: true, Started: true } && third is { Running: true, Started: true }, how);
    }

    [Fact]
    public void AnErrorInABuilderLeavesTheOldSceneAndTheNextLoadWorks()
    {
        var old = Load(_ => { }, "Old");
        Scenes.Register("Broken", _ => throw new InvalidOperationException("no picture of that name"));
        // Loading a registered name gives a handle even if its builder will throw; the failure
        // shows on the handle after the steps.
        var load = Scenes.Load("Broken")!;
        Steps(2);
        Assert.True(load is { IsDone: true, HasFailed: true });
        Assert.Same(old, Scenes.Current);
        Assert.Contains("The scene \"Broken\" could not be built", Assert.Single(Errors));

        Load(_ => { }, "New");
        Assert.Equal("New", Scenes.Current.Name);
        Assert.False(old.IsLoaded);
    }

    /// <summary>
    /// Things a builder might do that reach into the running game: start a tween, start a delayed
    /// call, or hang an object into the current scene.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Disturbances => new()
    {
        { "tween", it => Tween.Scale(it, 2, 1) },
        { "delayed call", it => it.Add<AtCreation>().Delay(1, () => { }) },
        { "guest", _ => new SceneObject("Guest").SetParent(Scenes.Current.Root) },
    };

    [Theory]
    [MemberData(nameof(Disturbances))]
    public void ABuilderCannotDisturbTheLivingScene(string what, Action<SceneObject> disturb)
    {
        var old = Load(_ => { }, "Old");
        Load(disturb, "Rude");
        // The disturbing builder counts as failed: its scene does not come up, one error is
        // logged, and the guest is not found in the old scene.
        Assert.Same(old, Scenes.Current);
        Assert.True(Errors.Count == 1 && old.Root.FindChild("Guest") == null, what);
    }

    [Fact]
    public void ASceneMayAskForTheNextWhileItBegins()
    {
        var asked = 0;
        Scenes.Register("Menu", root => root.Child("Menu"));
        Load(root => root.Child("Start").With<AtCreation>(it => it.Do = _ =>
        {
            asked++;
            Scenes.Load("Menu");
        }), "Start");
        // The request made during creation does not cut this load short. Start becomes current
        // first, and Menu replaces it in the next step.
        Assert.Equal("Start", Scenes.Current.Name);
        Game.Step();
        Assert.Equal("Menu", Scenes.Current.Name);
        Assert.Equal(1, asked);
    }

    [Fact]
    public void AnAdditiveSceneEndsOnceAndMayEndItself()
    {
        var below = Load(_ => { }, "Map");
        Scenes.Register("Dialog", root => root.Child("Panel").With<AtCreation>());
        Scenes.Load("Dialog", LoadMode.Additive);
        Game.Step();
        // The newest scene is last in Loaded, while Current stays with the scene below.
        var dialog = Scenes.Loaded[^1];
        Assert.Same(below, Scenes.Current);

        var panel = Scenes.Find("Panel")!;
        // The delayed call belongs to a component of the very scene it unloads, so the scene goes
        // away while its own code is running.
        panel.Get<AtCreation>()!.Delay(0, () => Scenes.Unload(panel.Scene!));
        Steps(2);
        // Both calls come after the scene has gone. Neither by reference nor by name may a
        // repeated unload log an error.
        Scenes.Unload(dialog);
        Scenes.Unload("Dialog");
        Assert.False(dialog.IsLoaded);
        Assert.False(panel.Exists());
        Assert.True(below.IsLoaded);
        Assert.Empty(Errors);
    }

    [Fact]
    public void InAWindowASceneIsBuiltBesideTheLivingOne()
    {
        var old = Load(_ => { }, "Old");
        using var gate = new ManualResetEventSlim();
        Scenes.Register("Slow", root =>
        {
            // Holds the builder until the test opens the gate. The steps below could not return if
            // they ran the builder themselves, so this proves that it is built on another thread.
            gate.Wait();
            root.Child("Menu").With<Canvas>().KeepAcrossScenes();
        });
        Game.IsRealTime = true;
        try
        {
            var load = Scenes.Load("Slow")!;
            Steps(5);
            Assert.Same(old, Scenes.Current);
            // Progress stands at 0.5 while the builder runs, reaches 0.9 once it has finished, and
            // becomes 1 in the step that brings the scene up.
            Assert.Equal(0.5f, load.Progress);
            gate.Set();
            Assert.True(SpinWait.SpinUntil(() => load.Progress >= 0.9f, 5000));
            Game.Step();
            Assert.Equal(1, load.Progress);
        }
        finally
        {
            // The switch is shared by the whole game, so it is reset even when a check above
            // fails.
            Game.IsRealTime = false;
        }
        // What its builder wanted to keep outlives it.
        Load(_ => { }, "Next");
        Assert.Same(Scenes.Kept, Scenes.Find("Menu")!.Scene);
    }
}
