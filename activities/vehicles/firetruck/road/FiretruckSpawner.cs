using System.Numerics;
using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// Keeps the road full. It counts the way, not the time: every so often the next lamps or trees come into sight, a surprise, or a
/// friend at a bus stop. When all friends are in the truck, it brings the school.
/// </summary>
public sealed partial class FiretruckSpawner : Component
{
    const float SurpriseShare = 0.4f;

    /// <summary>Bushes come a little after the trees.</summary>
    const float LeastBushDelay = 1;
    const float MostBushDelay = 3;

    readonly List<FiretruckProp> availableProps = [];
    readonly HashSet<FiretruckCollectible> used = [];
    float spawnTimer;
    float propsTimer;

    /// <summary>The cat sits in the next tree.</summary>
    bool nextTreeHasCollectible;

    /// <summary>A friend comes with the next lamps.</summary>
    bool nextLampIsBusStop;

    /// <summary>Whether friends and surprises come.</summary>
    public bool SpawnCharacters;

    public required FiretruckGameController Controller;
    public required List<FiretruckCharacter> Characters;

    /// <summary>She walks to school behind her friends.</summary>
    public required FiretruckCharacter ZorlaCharacter;

    public required List<FiretruckCollectible> CountrysideCollectibles;
    public required List<FiretruckCollectible> CityCollectibles;
    public required List<FiretruckScroller> cityShops;

    /// <summary>The cat, and where it sits in its tree.</summary>
    public required FiretruckCollectible pellam;

    public Vector3 pellamLocalPos = new(-0.9f, 2.1f, -0.1f);

    public required Vector3 leftSpawn;
    public required Vector3 rightSpawn;

    /// <summary>A <see cref="FiretruckProp"/> for the way of one friend.</summary>
    public required Blueprint busStop;

    public required Blueprint starBurst;

    /// <summary>Seconds at speed 1 from one friend or surprise to the next.</summary>
    public float spawnInterval = 15;

    public float propsInterval = 7;

    /// <summary>How many countries the road has led through.</summary>
    public int Country { get; private set; }

    /// <summary>A friend was let pass, and needs to be shown the next time.</summary>
    public bool HasMissedFriend { get; set; }

    public static Signal<FiretruckCharacter> OnCharacterCollected = new();
    public static Signal OnSchoolSpawned = new();

    bool IsCity => Controller.CurrentArea == FiretruckAreaType.City;

    protected override void OnCreate()
    {
        foreach (var child in Characters)
            child.Object.SetActive(false);
    }

    protected override void OnFrame()
    {
        var way = Controller.FiretruckSpeed * Game.StepSeconds;
        if (SpawnCharacters)
            spawnTimer += way;
        if (spawnTimer >= spawnInterval)
        {
            spawnTimer = 0;
            if (Game.Chance.NextSingle() >= SurpriseShare || !SpawnCollectible())
                ExecuteCharacterSpawnLogic();
        }
        propsTimer += way;
        if (propsTimer >= propsInterval && !SchoolReached && SpawnProps())
            propsTimer = 0;
        if (schoolWaitingForKids && Characters.TrueForAll(child => child.ReadyForSchool)
            && Game.Time > lastCounted + SecondsInMirror)
        {
            schoolWaitingForKids = false;
            SpawnSchool();
        }
    }

    /// <summary>The town ends, and another country begins.</summary>
    public void EnterCountry()
    {
        Country++;
        ResetSpawnTimer();
    }

    public void ResetSpawnTimer() => spawnTimer = 0;

    public void ToggleSpawner(bool on) => SpawnCharacters = on;

    public void SpawnCityShops() => cityShops.ForEach(row => row.RespawnShops());

    // Trees and lamps

    /// <summary>Something has passed the truck and may come again.</summary>
    public void PropAvaiableForRespawn(FiretruckProp prop)
    {
        if (!availableProps.Contains(prop))
            availableProps.Add(prop);
    }

    FiretruckProp? GetAvailableProp(FiretruckPropSide side, bool bush = false)
    {
        var type = IsCity ? FiretruckPropType.City : FiretruckPropType.Countryside;
        var found = availableProps.Find(prop => prop.PropType == type && prop.PropSide == side
            && (IsCity || prop.IsBush == bush));
        if (found != null)
            availableProps.Remove(found);
        return found;
    }

    /// <summary>Things come in pairs. While only one has passed, it waits for the other.</summary>
    bool SpawnProps()
    {
        if (IsCity && nextLampIsBusStop)
        {
            nextLampIsBusStop = false;
            var left = SideWithRoom();
            SpawnCharacter(left);
            return Respawn(GetAvailableProp(left ? FiretruckPropSide.Right : FiretruckPropSide.Left));
        }
        var onLeft = GetAvailableProp(FiretruckPropSide.Left);
        var onRight = SchoolSpawned ? null : GetAvailableProp(FiretruckPropSide.Right);
        if (onLeft == null || onRight == null && !SchoolSpawned)
            return false;
        Respawn(onLeft);
        Respawn(onRight);
        if (IsCity)
            return true;
        Run(SpawnAfterBushDelayRandomDelay(FiretruckPropSide.Left));
        if (onRight == null)
            return true;
        if (nextTreeHasCollectible)
            PutCatInto(onRight);
        Run(SpawnAfterBushDelayRandomDelay(FiretruckPropSide.Right));
        return true;
    }

    static bool Respawn(FiretruckProp? prop)
    {
        prop?.Respawn(FiretruckCollider.Horizon);
        return prop != null;
    }

    IEnumerator<Wait> SpawnAfterBushDelayRandomDelay(FiretruckPropSide side)
    {
        yield return Wait.Seconds(float.Lerp(LeastBushDelay, MostBushDelay, Game.Chance.NextSingle()));
        // Chosen only now: one that waits behind the truck would be chosen twice.
        if (side == FiretruckPropSide.Left || !SchoolSpawned)
            Respawn(GetAvailableProp(side, bush: true));
    }

    /// <summary>Whether somebody new can come into sight on that side without standing in front of somebody else.</summary>
    public bool HasRoom(bool left)
    {
        const float Room = 9;
        IEnumerable<FiretruckCollider> all = [.. Characters, .. CityCollectibles, .. CountrysideCollectibles];
        return !all.Any(it => it.Object.IsActive && it.Depth > leftSpawn.Z - Room && it.Transform.X < 0 == left);
    }

    // Surprises

    bool SpawnCollectible()
    {
        if (CanSpawnCollectible(Controller.CurrentArea) is not { } surprise)
            return false;
        if (surprise.IsChildOfAMovable)
            nextTreeHasCollectible = true;
        else
            SetCollectibleSpawned(surprise);
        return true;
    }

    /// <summary>One that was not seen yet, by chance.</summary>
    FiretruckCollectible? CanSpawnCollectible(FiretruckAreaType area)
    {
        if (PendingSchoolSpawn)
            return null;
        var free = (area == FiretruckAreaType.City ? CityCollectibles : CountrysideCollectibles)
            .FindAll(it => !used.Contains(it) && HasRoom(it.IsOnLeft));
        if (free.Count == 0)
            return null;
        var chosen = free[Game.Chance.Next(free.Count)];
        used.Add(chosen);
        return chosen;
    }

    public static void SetCollectibleSpawned(FiretruckCollectible collectible)
    {
        collectible.Spawned = true;
        collectible.Object.SetActive(true);
        collectible.Init();
        collectible.Appear();
    }

    /// <summary>It may come once more.</summary>
    public void ResetCollectible(FiretruckCollectible collectible) => used.Remove(collectible);

    void PutCatInto(FiretruckProp tree)
    {
        nextTreeHasCollectible = false;
        if (pellam.Spawned || pellam.Collected)
            return;
        pellam.Object.SetParent(tree.Object, keepWorld: false);
        pellam.Transform.LocalPosition = pellamLocalPos;
        SetCollectibleSpawned(pellam);
    }

    // Friends

    void ExecuteCharacterSpawnLogic()
    {
        if (IsCity)
            nextLampIsBusStop = true;
        else
            SpawnCharacter(SideWithRoom());
    }

    public void SpawnCharacter(bool left)
    {
        var waiting = Characters.FindAll(child => !child.Collected && !child.Spawned);
        if (waiting.Count == 0)
            return;
        if (!Controller.CharacterCollected && (HasMissedFriend || Controller.HintSystem.CanGiveCharacterHint()))
            Controller.PointOutFriend();
        EnableCharacterOnSide(waiting[Game.Chance.Next(waiting.Count)], left);
    }

    /// <summary>The left one, or not.</summary>
    bool SideWithRoom()
    {
        var left = Game.Chance.Next(2) == 0;
        return HasRoom(left) ? left : !left;
    }

    void EnableCharacterOnSide(FiretruckCharacter child, bool left)
    {
        SpawnBusStop(left);
        child.Transform.Position = left ? leftSpawn : rightSpawn;
        child.SetSpawned(left);
    }

    void SpawnBusStop(bool left)
    {
        const float Behind = 2;
        var stop = busStop.CopyTo<FiretruckProp>(Object);
        stop.Transform.Position = (left ? leftSpawn : rightSpawn) + new Vector3(0, 0, Behind);
        FiretruckCollider.FadeIn(stop.Object);
    }

    /// <summary>Stars fly around somebody who gets in, and go along.</summary>
    public void PlayStarBurst(FiretruckCharacter child)
    {
        const float StarSeconds = 5;
        var stars = starBurst.CopyTo<Particles>(child.Object);
        stars.Transform.LocalPosition = new(0, 1.2f, -0.1f);
        stars.Play();
        stars.Object.Destroy(StarSeconds);
    }
}
