/*
 * Plays an activity with one stop: the button on the map loads the stop, the stop begins, and its
 * celebration leads back to the map. The constructor registers both scenes, and each test enters
 * the one it needs. The nested classes are the least that the controllers need to work together. A
 * stop is also tried when its scene cannot be built and when it is entered without an activity.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace App.Tests.Framework;

/// <summary>An activity with one stop, as a trip has many.</summary>
public class MinigameTests : AppTest
{
    readonly List<string> heard = [];

    public MinigameTests()
    {
        Scenes.Register("Activity", root =>
        {
            // Leader comes first, because Activity uses the instance of the scene controller when
            // it starts.
            root.Child("Leader").With<Leader>().With<Activity>();
            root.Child("Map").With<Canvas>().Child("Stop").Sized(200, 200).Plain(Colour.White).Touchable().With<EventTrigger>()
                .With(new MinigameSceneButton { targetScene = "Stop" });
        });
        Scenes.Register("Stop", root => root.Child("Game").With(new Stop { Celebration = MinigameCelebration.AddTo(root) }));
    }

    [Fact]
    public void AStopBeginsByItselfAndReturnsOnceItsEndHasBeenCelebrated()
    {
        Player.Enter("Activity");
        Player.Tap("Map/Stop");
        Player.WaitUntil(() => Scenes.Current.Name == "Stop");
        var stop = Scenes.Find<Stop>()!;
        Assert.True(stop.HasBegun);
        Assert.NotNull(stop.Parent);

        // EndMinigame is handed over as the callback, so the stop ends when the celebration is
        // over. Four seconds after the eagle appears the stop is still open, and within two more
        // the map is back.
        stop.Celebration.ShowEndMinigameCelebration(stop.EndMinigame);
        Player.WaitFor("Eagle");
        Player.Wait(4);
        Assert.Equal("Stop", Scenes.Current.Name);
        Player.WaitUntil(() => Scenes.Current.Name == "Activity", within: 2);
        Player.Tap("Map/Stop");
        Player.WaitUntil(() => Scenes.Current.Name == "Stop");
        // The second visit has to begin by itself just as the first did.
        Assert.True(Scenes.Find<Stop>()!.HasBegun);
        Assert.Empty(Errors);
    }

    [Fact]
    public void AStopThatCannotBeBuiltLeavesTheOthersOpen()
    {
        // The exception is thrown while the scene is being built, after the leader has been asked
        // to load it.
        Scenes.Register("Broken", _ => throw new InvalidOperationException("Nothing fits"));
        Player.Enter("Activity");
        var leader = Scenes.Find<Leader>()!;
        leader.AddScene("Broken");
        leader.LoadScene("Broken");
        Player.Wait(1);
        // Both the engine and the leader must still name the old scene; otherwise the map could
        // not open the next stop.
        Assert.Equal(("Activity", "Activity"), (Scenes.Current.Name, leader.CurrentScene));
        Player.Tap("Map/Stop");
        Player.WaitUntil(() => Scenes.Current.Name == "Stop");
        // The failure is reported exactly once, and opening the working stop adds no error.
        Assert.Single(Errors);
    }

    [Fact]
    public void WithoutABirdOrAnActivityAStopStillEnds()
    {
        Player.Enter("Stop");
        var stop = Scenes.Find<Stop>()!;
        stop.Celebration.eagle!.Destroy();
        stop.Celebration.ShowEndMinigameCelebration(() => heard.Add("end"));
        // Without the bird there is nothing to wait for, so the callback has run before the call
        // returns.
        Assert.Equal(["end"], heard);
        // The stop was entered directly and has no activity to return to, so ending it must leave
        // the scene as it is.
        stop.EndMinigame();
        Player.Wait(1);
        Assert.Equal("Stop", Scenes.Current.Name);
    }

    sealed class Leader : ActivitySceneController;

    sealed class Activity : ActivityController
    {
        protected override void OnStart()
        {
            base.OnStart();
            // Makes the activity's own scene known to the leader, which is what a stop returns to.
            ActivitySceneController.Instance!.AddScene(SceneName);
        }
    }

    sealed class Stop : MinigameController
    {
        public required MinigameCelebration Celebration;

        public bool HasBegun { get; private set; }

        public override void StartMinigame()
        {
            base.StartMinigame();
            // Set after the base method, so it is true only if that has run without an exception.
            HasBegun = true;
        }
    }
}
