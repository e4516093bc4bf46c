using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>The way to school, once all friends are in the truck.</summary>
public sealed partial class FiretruckSpawner
{
    const float SecondsToSchool = 4;
    const float SecondsBehindTown = 1;

    /// <summary>Here a row of houses has passed.</summary>
    const float OutOfCity = -30;

    const float SecondsToEnd = 10;

    /// <summary>The last friend is seen in the mirror first.</summary>
    const float SecondsInMirror = 4.6f;

    double lastCounted;

    readonly HashSet<FiretruckCharacter> counted = [];
    bool schoolWaitingForKids;

    /// <summary>Holds the school far ahead.</summary>
    public required SceneObject SchoolContainer;

    public required FiretruckSchool School;

    /// <summary>All friends are in, and the school is next.</summary>
    public bool PendingSchoolSpawn { get; private set; }

    public bool SchoolSpawned { get; private set; }

    public bool SchoolReached { get; private set; }

    /// <summary>A friend is in the truck. Each counts once, also who is reported early and arrives later.</summary>
    public void Collect(FiretruckCharacter child)
    {
        if (!counted.Add(child))
            return;
        lastCounted = Game.Time;
        Log.Note("[Firetruck Spawner] Collected: " + child.Object.Name);
        OnCharacterCollected.Raise(child);
        if (Characters.TrueForAll(each => each.Collected))
            Controller.AllCharactersCollected();
    }

    public void PrepareSchoolSpawn()
    {
        if (PendingSchoolSpawn)
            return;
        PendingSchoolSpawn = true;
        Controller.HintSystem.AllowHints = false;
        var leavesTown = IsCity;
        Controller.CurrentArea = FiretruckAreaType.Countryside;
        Run(EnableSchool(leavesTown));
    }

    IEnumerator<Wait> EnableSchool(bool leavesTown)
    {
        yield return Wait.Until(() => cityShops.TrueForAll(row => row.Depth <= OutOfCity));
        yield return Wait.Seconds(leavesTown ? SecondsBehindTown : SecondsToSchool);
        schoolWaitingForKids = true;
    }

    void SpawnSchool()
    {
        SchoolSpawned = true;
        SchoolContainer.SetActive(true);
        School.FadeIn();
        FreeTheView();
        OnSchoolSpawned.Raise();
    }

    /// <summary>What would stand before the school, once the truck has come there, gives way to it: also garlands.</summary>
    void FreeTheView()
    {
        var stays = SchoolContainer.Transform.Position.Z - FiretruckProp.SchoolDepth + FiretruckCollider.Passed;
        foreach (var thing in Scenes.FindAll<FiretruckCollider>())
        {
            if (thing is FiretruckScroller row)
                row.MakeRoom(stays);
            else if (thing.Depth > stays && (thing.Transform.Position.X > 0 || thing is FiretruckStreetLamp)
                && thing.Object != SchoolContainer)
                FiretruckCollider.FadeAway(thing.Object);
        }
    }

    public void OnSchoolReached()
    {
        if (SchoolReached)
            return;
        SchoolReached = true;
        for (var i = 0; i < Characters.Count; i++)
            Run(SpawnCharacterAtSchool(Characters[i], i, zorla: false));
        Run(SpawnCharacterAtSchool(ZorlaCharacter, Characters.Count, zorla: true));
        School.StartAnimatingOstrelle();
        Controller.EndGameAfterDelay(SecondsToEnd);
    }

    /// <summary>One after the other walks to the school, each a little less far, so that they stand in a row.</summary>
    static IEnumerator<Wait> SpawnCharacterAtSchool(FiretruckCharacter child, int delay, bool zorla)
    {
        const float Side = 7.5f, MostSteps = 30, StepsLess = 4;
        yield return Wait.Seconds(delay);
        child.Transform.Position = new Vector3(Side, child.Transform.Position.Y, 0);
        child.WalkDistance = MostSteps - StepsLess * delay;
        child.SpawnForSchool(zorla);
    }
}
