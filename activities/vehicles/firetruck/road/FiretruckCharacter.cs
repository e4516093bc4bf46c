using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// A friend at the bus stop, who waves when the truck comes near. A tap lets them cheer and walk to the truck; who was not tapped
/// waits at another stop later. At the end all walk to the school.
/// </summary>
public sealed class FiretruckCharacter : FiretruckCollider
{
    const float WavesFrom = 35;

    /// <summary>Here a friend is in the truck.</summary>
    const float despawnZ = -5.5f;

    /// <summary>In a second, towards the truck or the school.</summary>
    const float WalkSpeed = 4;
    const float SchoolWalkSpeed = 3;

    Vector2 baseReach;
    float walked;
    bool waving;
    bool walkToSchool;
    bool done;

    public required FiretruckCharacterType Type;

    /// <summary>The figure, which looks to the right when it walks.</summary>
    public required SkeletonGraphic anim;

    /// <summary>Where fingers find the friend: the farther away, the larger.</summary>
    public required SceneObject Reach;

    /// <summary>Tapped.</summary>
    public bool Collected { get; private set; }

    /// <summary>At the road.</summary>
    public bool Spawned { get; private set; }

    /// <summary>In the truck.</summary>
    public bool ReadyForSchool { get; private set; }

    /// <summary>On the way to the truck.</summary>
    public bool PendingCollection { get; private set; }

    public float WalkDistance;

    /// <summary>Waves and waits to be tapped.</summary>
    public bool IsWaving => waving && !Collected && Object.IsActive;

    protected override void OnCreate() => baseReach = Reach.Transform.Size;

    protected override void OnFrame()
    {
        if (Spawned && !Spawner.SchoolReached)
            ComeNearer();
        if (walkToSchool)
            WalkToSchool();
    }

    public void SetSpawned(bool onLeft)
    {
        (Spawned, waving) = (true, false);
        Face(left: onLeft);
        Object.SetActive(true);
        PlayAnimation(FiretruckAnimationController.CharacterAnimation.Idle, loop: true);
        FadeIn(Object);
    }

    void ComeNearer()
    {
        Move();
        if (PendingCollection)
            WalkToTruck();
        else
            WaitForTruck();
        if (Depth > Passed)
            return;
        Spawned = PendingCollection = false;
        Spawner.HasMissedFriend |= !Collected;
        Object.SetActive(false);
    }

    void WaitForTruck()
    {
        Reach.Transform.Size = baseReach * MathF.Max(1, Depth / 10 + 1.5f);
        if (waving || Depth > WavesFrom)
            return;
        waving = true;
        PlayAnimation("Wave", loop: true);
    }

    void WalkToTruck()
    {
        Transform.Position -= new Vector3(0, 0, WalkSpeed * Game.StepSeconds);
        if (ReadyForSchool || Depth > despawnZ)
            return;
        ReadyForSchool = true;
        Spawner.Collect(this);
        Controller.PendingCharacterCollected(this);
    }

    public override void OnTouched()
    {
        if (Spawner.SchoolReached)
        {
            Wobble.Shake(Object);
            FiretruckCollectible.OnGreeted.Raise();
        }
        else if (PendingCollection)
        {
            BeGreeted();
        }
        if (!Spawned || Collected || Spawner.SchoolReached)
            return;
        PlayCheer();
        Collected = true;
        CharacterWaveAndWalk();
    }

    /// <summary>On the way to the truck.</summary>
    void BeGreeted()
    {
        Spawner.PlayStarBurst(this);
        FiretruckCollectible.OnGreeted.Raise();
    }

    void PlayCheer() => Controller.PlayCharacterCheer(Type, Transform.Position);

    void CharacterWaveAndWalk()
    {
        Spawner.PlayStarBurst(this);
        PendingCollection = true;
        PlayAnimation("Walk", loop: true);
        Controller.SetCharacterCollectPending(this);
    }

    // School

    public void SpawnForSchool(bool zorla)
    {
        walkToSchool = true;
        Face(left: true);
        Object.SetActive(true);
        FadeIn(Object, 0.3f);
        PlayAnimation(zorla ? "Walking" : "Walk", loop: true);
    }

    void WalkToSchool()
    {
        if (walked <= WalkDistance)
        {
            walked += SchoolWalkSpeed * Game.StepSeconds;
            Transform.Position += new Vector3(0, 0, SchoolWalkSpeed * Game.StepSeconds);
            return;
        }
        if (done)
            return;
        done = true;
        Face(left: false);
        anim.AnimationState?.PlayOnce("Wave", "Idle Happy");
    }

    void Face(bool left)
    {
        var scale = anim.Transform.LocalScale;
        anim.Transform.LocalScale = scale with { X = left ? -scale.Y : scale.Y };
    }

    void PlayAnimation(string name, bool loop) => anim.Play(name, loop);
}
