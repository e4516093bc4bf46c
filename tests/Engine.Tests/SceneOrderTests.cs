/*
 * Pins down the order in which components are created, enabled, started, disabled and destroyed
 * around scene loads. Teller and Keeper write each moment into the shared list Said, and the tests
 * compare its lines with the expected order. Some tests use Load to bring a scene up in one call;
 * others hold the handle from Scenes.Load and step by hand to look at the states between.
 */
namespace Engine.Tests;

/// <summary>The order of moments at a scene load, on which sound banks and games lean.</summary>
public class SceneOrderTests : GameTest
{
    /// <summary>
    /// Static, so that components can write to it without a reference to the test. It outlives each
    /// test object, which is why the constructor clears it.
    /// </summary>
    static readonly List<string> Said = [];

    sealed class Teller : Component
    {
        protected override void OnCreate() => Said.Add($"{Object.Name} create");
        protected override void OnEnable() => Said.Add($"{Object.Name} enable");
        protected override void OnStart() => Said.Add($"{Object.Name} start");
        protected override void OnDisable() => Said.Add($"{Object.Name} disable");
        protected override void OnDestroy() => Said.Add($"{Object.Name} destroy");
    }

    public SceneOrderTests() => Said.Clear();

    [Fact]
    public void TheOldSceneIsGoneBeforeTheNewOneIsCreatedAndStartsComeLast()
    {
        Load(root => root.Child("old").With<Teller>(), "Old");
        // Drops the first moments of the old scene, so that the list begins with its end.
        Said.Clear();
        Scenes.SceneLoaded += (scene, _) => Said.Add($"loaded {scene.Name}");

        Load(root =>
        {
            var parent = root.Child("parent").With<Teller>();
            parent.Child("child").With<Teller>();
            parent.Child("hidden").With<Teller>().Off();
        }, "New");

        // The moments go in rounds over the whole scene, parents before children: each create,
        // then each enable, then the loaded event, then each start. An OnEnable may thus rely on
        // every active object being created. The hidden object is off and says nothing.
        Assert.Equal(
        [
            "old disable", "old destroy", "parent create", "child create", "parent enable", "child enable", "loaded New",
            "parent start", "child start",
        ], Said);
    }

    [Fact]
    public void AnObjectSwitchedOnLaterRunsItsFirstMomentsInsideTheCallAndStartsBeforeItsFirstFrame()
    {
        SceneObject hidden = null!;
        Load(root => hidden = root.Child("hidden").With<Teller>().Off());

        hidden.SetActive(true);
        // Comparing the whole list also shows that the object said nothing while it was off.
        Assert.Equal(["hidden create", "hidden enable"], Said);
        Game.Step();
        Assert.Equal("hidden start", Said[^1]);

        hidden.SetActive(false);
        hidden.SetActive(true);
        Game.Step();
        // Start comes once in a lifetime; switching off and on again does not repeat it.
        Assert.Equal(1, Said.Count(line => line == "hidden start"));
    }

    [Fact]
    public void AnUnknownSceneGivesOneLineAndChangesNothing()
    {
        var before = Load(_ => { });
        Assert.Null(Scenes.Load("Nowhere"));
        Steps(3);
        Assert.Same(before, Scenes.Current);
        Assert.Single(Errors);
    }

    [Fact]
    public void AHeldSceneWaitsWhileTheOldOneLivesOn()
    {
        var old = Load(_ => { }, "Old");
        Scenes.Register("New", _ => { });
        var load = Scenes.Load("New")!;
        // Set before the first step, because a load that is allowed to activate would finish in
        // the steps below.
        load.AllowActivation = false;
        Steps(5);
        Assert.Same(old, Scenes.Current);
        // A finished but held load stays at 0.9; the last tenth is the activation itself.
        Assert.Equal(0.9f, load.Progress);

        load.AllowActivation = true;
        Game.Step();
        Assert.True(load.IsDone);
        Assert.Equal("New", Scenes.Current.Name);
    }

    [Fact]
    public void KeptObjectsOutliveTheSceneAndDestroyedOnesCountAsGoneAtOnce()
    {
        SceneObject kept = null!, gone = null!;
        Load(root =>
        {
            kept = root.Child("kept").With<Teller>();
            gone = root.Child("gone").With<Teller>();
        });
        kept.KeepAcrossScenes();
        gone.Destroy();
        // Exists turns false within Destroy, but OnDestroy runs in the next step. Code in between
        // can meet an object that counts as gone and has not yet been told.
        Assert.False(gone.Exists());
        Assert.DoesNotContain("gone destroy", Said);
        Game.Step();
        Assert.Contains("gone destroy", Said);

        Load(_ => { }, "Next");
        Assert.True(kept.Exists());
        // Said is not cleared in this test, so this covers the move to the kept objects as well as
        // the scene change.
        Assert.DoesNotContain("kept disable", Said);
    }

    sealed class Keeper : Component
    {
        /// <summary>
        /// Moves the object to another scene while its first scene is still going through the
        /// creation round.
        /// </summary>
        protected override void OnCreate() => Object.KeepAcrossScenes();
        protected override void OnEnable() => Said.Add("keeper enable");
        protected override void OnStart() => Said.Add("keeper start");
    }

    [Fact]
    public void AnObjectMayLeaveItsSceneInItsOwnCreationStep()
    {
        Load(root =>
        {
            root.Child("keeper").With<Keeper>();
            root.Child("next").With<Teller>();
        });

        // The keeper does not log its creation. Though it has left the scene, it keeps its turn
        // before its neighbour and gets each later moment once.
        Assert.Equal(["next create", "keeper enable", "next enable", "keeper start", "next start"], Said);
    }
}
