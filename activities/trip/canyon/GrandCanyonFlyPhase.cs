using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Canyon;

/// <summary>The flight over the canyon: one thing after the other comes into view, to be found and touched.</summary>
public sealed class GrandCanyonFlyPhase : GrandCanyonPhase
{
    const float SecondsToPanel = 5;
    const float SecondsToEnd = 3;

    /// <summary>How soon a hand shows the first thing.</summary>
    const float SecondsToLesson = 3;

    const double GreatJobAbove = 0.7;

    /// <summary>From this one on, something else hides among the things to find.</summary>
    const int FirstWithExtra = 2;

    /// <summary>How many places further along than the last thing to find.</summary>
    const int ExtraFrom = 3, ExtraTo = 4;

    int cliffSpotIndex;
    int riverSpotIndex;
    int nextObjectIndex;
    bool currentOnboarded;
    bool firstOnboarding = true;

    /// <summary>In the order in which they have to be found.</summary>
    GrandCanyonThing[] objectives = [];

    /// <summary>Those that are left over; each may show up once.</summary>
    List<GrandCanyonThing> extraObjects = [];

    public required IReadOnlyList<GrandCanyonThing> hiddenObjectsBlueprintList;

    /// <summary>The first place of each on the route is never used.</summary>
    public required List<GrandCanyonHiddenSpot> hiddenCliffSpots, hiddenRiverSpots;

    public required GrandCanyonObjectivePanel objectivePanel;
    public required GrandCanyonHelicopter helicopter;
    public required GrandCanyonParallaxController parallaxController;

    /// <summary>Where the canyon stands still for what has come so far, and where it begins to slow down.</summary>
    public required SceneObject scrollStopper, scrollSlower;

    public required Tutorial tutorial;
    public int objectsToSpawn = 6;

    public static Signal OnHelicopterStart = new();
    public static Signal OnOnboarding = new();
    public static Signal OnItemFound = new();
    public static Signal OnGreatJob = new();
    public static Signal OnLookForMore = new();
    public static Signal OnOutro = new();

    /// <summary>A child needs to hear what it is looking for; carries its name.</summary>
    public static Signal<string> OnSearching = new();

    /// <summary>What has to be touched next.</summary>
    public GrandCanyonHiddenObject? currentObjective { get; private set; }

    /// <summary>Until the map comes.</summary>
    protected override bool StaysInView => true;

    public override void StartPhase()
    {
        base.StartPhase();
        SortHiddenObjectsBaseOnTransform(hiddenCliffSpots);
        SortHiddenObjectsBaseOnTransform(hiddenRiverSpots);
        PrepareObjectPool();
        var hasObjective = SetNextObjectAsObjective();
        objectivePanel.HideObjective();
        OnHelicopterStart.Raise();
        OnOnboarding.Raise();
        Delay(SecondsToPanel, RevealObjectivePanel);
        if (hasObjective)
            ShowHowToSteer();
        else
            Run(FlyHome());
    }

    /// <summary>The hand comes with the words, as the helicopter does.</summary>
    void ShowHowToSteer() => tutorial.Guide(new GameStep
    {
        IsDone = () => helicopter.WasSteered,
        NextMove = () => new Way.Drag(helicopter.Object, helicopter.middlePoint),
        SecondsToLesson = SecondsToLesson,
    });

    // What is where

    /// <summary>In the order in which they come into view.</summary>
    public static void SortHiddenObjectsBaseOnTransform<T>(List<T> list) where T : Component =>
        list.Sort((one, other) => one.Transform.X.CompareTo(other.Transform.X));

    void PrepareObjectPool()
    {
        GrandCanyonThing[] shuffled = [.. hiddenObjectsBlueprintList];
        Game.Chance.Shuffle(shuffled);
        objectives = [.. shuffled.Take(objectsToSpawn)];
        extraObjects = [.. shuffled.Skip(objectsToSpawn)];
        objectivePanel.SetObjects(objectives);
    }

    /// <summary>Answers false when there is nothing more to find.</summary>
    bool SetNextObjectAsObjective()
    {
        if (nextObjectIndex < objectives.Length)
        {
            var thing = objectives[nextObjectIndex];
            currentObjective = SpawnAtNextHiddenSpot(thing, 1);
            if (nextObjectIndex >= FirstWithExtra)
                SpawnExtraObject();
            if (currentObjective != null)
            {
                objectivePanel.SetObjective(thing);
                if (nextObjectIndex > 0)
                    (Game.Chance.NextDouble() > GreatJobAbove ? OnGreatJob : OnLookForMore).Raise();
                return true;
            }
            Log.Error(
                $"[GrandCanyonFlyPhase] Unable to spawn object index ({nextObjectIndex}): probably ran out of hiding spots");
        }
        tutorial.End();
        OnOutro.Raise();
        return false;
    }

    void SpawnExtraObject()
    {
        if (extraObjects.Count == 0)
            return;
        var extra = extraObjects[0];
        extraObjects.RemoveAt(0);
        SpawnAtNextHiddenSpot(extra, Game.Chance.Next(ExtraFrom, ExtraTo + 1), isExtra: true);
    }

    /// <summary>Hides something in the next free place that nobody sees yet.</summary>
    /// <param name="further">How many places after the last one that was used for a thing to find.</param>
    GrandCanyonHiddenObject? SpawnAtNextHiddenSpot(GrandCanyonThing thing, int further, bool isExtra = false)
    {
        var isInCliff = thing.SpotTypeToHide == GrandCanyonHiddenSpot.SpotType.Cliff;
        var spots = isInCliff ? hiddenCliffSpots : hiddenRiverSpots;
        ref var last = ref isInCliff ? ref cliffSpotIndex : ref riverSpotIndex;
        for (var i = last + further; i < spots.Count; i++)
        {
            if (!IsFullyHiddenFrom(spots[i].Transform, Camera.Main) || !spots[i].CanHideObject(thing))
                continue;
            if (!isExtra)
                last = i;
            return spots[i].HideObject(thing, this);
        }
        return null;
    }

    static bool IsFullyHiddenFrom(Transform rect, Camera camera) => CountCornersVisibleFrom(rect, camera) == 0;

    static int CountCornersVisibleFrom(Transform rect, Camera camera)
    {
        var (a, b, c, d) = rect.WorldCorners;
        return new[] { a, b, c, d }.Count(corner => camera.ToView(corner) is { X: >= 0 and < 1, Y: >= 0 and < 1 });
    }

    // Searching

    protected override void OnFrame()
    {
        if (currentObjective is not { Collected: false } objective)
            return;
        var x = objective.Transform.X;
        parallaxController.isScrolling = x >= scrollStopper.Transform.X;
        parallaxController.Slowing = parallaxController.isScrolling && x < scrollSlower.Transform.X;
        if (parallaxController.isScrolling || currentOnboarded)
            return;
        currentOnboarded = true;
        StartOnboarding(objective);
    }

    void StartOnboarding(GrandCanyonHiddenObject objective)
    {
        tutorial.Guide(new GameStep
        {
            IsDone = () => objective.Collected,
            NextMove = () => new Way.Tap(objective.Object),
            Say = () => OnSearching.Raise(objective.What.Name),
            SecondsToLesson = firstOnboarding ? SecondsToLesson : null,
        });
        firstOnboarding = false;
    }

    public bool CheckIfObjectIsNextObjective(GrandCanyonHiddenObject it) => it == currentObjective;

    public void CollectHiddenObject(GrandCanyonHiddenObject it)
    {
        OnItemFound.Raise();
        currentOnboarded = false;
        objectivePanel.SetAsCollected(it.What);
        nextObjectIndex++;
        if (!SetNextObjectAsObjective())
            Run(FlyHome());
    }

    /// <summary>For who has touched something else.</summary>
    public void RemindOfObjective()
    {
        if (currentObjective is not { Collected: false } objective)
            return;
        objectivePanel.SetObjective(objective.What);
        OnSearching.Raise(objective.What.Name);
    }

    void RevealObjectivePanel() => objectivePanel.RevealObjective();

    IEnumerator<Wait> FlyHome()
    {
        parallaxController.isScrolling = false;
        helicopter.PerformLoopDeLoop();
        yield return Wait.Seconds(SecondsToEnd);
        EndPhase();
    }
}
