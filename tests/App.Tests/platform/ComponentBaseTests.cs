/*
 * Checks three building blocks of components: the hooks of StandardController, the two singleton
 * bases and EngineEventVorn. Screen, Bank and Menu exist only to be built into scenes, which the
 * tests then drive with the steps of PlatformTest. What happens is noted in Said, which is static
 * because the scene builds the components itself; the constructor empties it so that no test sees
 * the notes of another.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace App.Tests.Platform;

public class ComponentBaseTests : PlatformTest
{
    static readonly List<string> Said = [];

    public ComponentBaseTests() => Said.Clear();

    sealed class Screen : StandardController
    {
        protected override void SetupProps() => Said.Add("props");
        protected override void Generate() => Said.Add("content");
        protected override void StartListening() => Said.Add("listens");
        protected override void StopListening() => Said.Add("is silent");
    }

    sealed class Bank : BehaviourSingleton<Bank>;

    sealed class Menu : BehaviourSingletonDoNotDestroy<Menu>;

    [Fact]
    public void AControllerGetsReadyOnceAndListensUntilItsEnd()
    {
        Start(build: root => root.Child("Screen").With<Screen>());
        var screen = Scenes.Find<Screen>()!;
        // Switching off and on must neither repeat a hook nor stop the listening, so the notes
        // still hold just three entries.
        screen.Enabled = false;
        screen.Enabled = true;
        Assert.Equal(["props", "content", "listens"], Said);
        screen.Object.Destroy();
        Steps(1);
        Assert.Equal("is silent", Said[^1]);
    }

    [Fact]
    public void OneInstanceCountsInASceneOrInTheWholeRun()
    {
        Start(build: root =>
        {
            root.Child("First").With<Bank>().With<Menu>();
            root.Child("Second").With<Bank>();
            root.Child("Third").With<Menu>();
        });
        var bank = Bank.Instance;
        var menu = Menu.Instance;
        Assert.Equal("First", bank.Object.Name);
        Assert.Equal("First", menu.Object.Name);
        // Inactive objects count too, so the Menu on "Third" has to be gone and not merely
        // switched off.
        Assert.Single(Scenes.FindAll<Menu>(inactive: true));

        Scenes.Register("Next", root => root.Child("Other").With<Menu>());
        Scenes.Load("Next");
        Steps(2);
        Assert.Same(menu, Menu.Instance);
        Assert.Same(bank, Bank.Instance);

        // Only the end of the instance makes room for another, which then stays the same from one
        // call to the next.
        bank.Object.DestroyNow();
        Assert.NotSame(bank, Bank.Instance);
        Assert.Same(Bank.Instance, Bank.Instance);
    }

    [Fact]
    public void ALateListenerHearsTheLastValueUnlessItIsTheDefault()
    {
        var ready = new EngineEventVorn<bool>();
        var pair = new EngineEventVorn<string?, int>();
        var signal = new EngineEventVorn();
        signal.AddListener(() => Said.Add("early"));

        ready.Invoke(true);
        // The last value is now false, the default of bool, so the listener added next hears
        // nothing until true comes at the end. The pair (null, 3) differs from its default by the
        // 3 and is told at once.
        ready.Invoke(false);
        ready.AddListener(value => Said.Add($"ready {value}"));
        pair.Invoke(null, 3);
        pair.AddListener((_, number) => Said.Add($"pair {number}"));
        signal.Invoke();
        signal.AddListener(() => Said.Add("late"));
        ready.Invoke(true);

        Assert.Equal(["pair 3", "early", "late", "ready True"], Said);
    }
}
