using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>A surprise at the road. A tap plays its little scene, once, and others are greeted; who lets it pass meets it again.</summary>
public class FiretruckCollectible : FiretruckCollider
{
    /// <summary>Surprises come from here.</summary>
    const float Far = 55;

    public bool Collected { get; protected set; }

    public bool Spawned;

    /// <summary>Rides on something else, as the cat on its tree.</summary>
    public bool IsChildOfAMovable;

    public bool ShouldMoveWithEnvironment = true;

    /// <summary>May come once more after it was played.</summary>
    public bool Respawnable;

    public required FiretruckCollectibleType Type;
    public required FiretruckAreaType AreaType;

    /// <summary>The figure that a tap brings to life, and what it plays then.</summary>
    public SkeletonGraphic? anim;

    public string animName = "";
    public bool animLoop;

    /// <summary>What it does while it waits.</summary>
    public string idleName = "Idle";

    public event Action? OnCollected;

    public static Signal OnBBQInteract = new();
    public static Signal OnOdreyInteract = new();
    public static Signal OnPellamInteract = new();

    /// <summary>Somebody at the road is glad.</summary>
    public static Signal OnGreeted = new();

    public bool IsOnLeft => Transform.X < 0;

    /// <summary>Comes into sight.</summary>
    public void Appear()
    {
        if (!IsChildOfAMovable)
            Depth = Far;
        FadeIn(Object);
    }

    protected override void OnFrame()
    {
        if (!Spawned || Spawner.SchoolReached)
            return;
        if (!IsChildOfAMovable && ShouldMoveWithEnvironment)
            Move();
        if (Depth <= Passed)
            Recycle();
    }

    void Recycle()
    {
        if (Collected)
        {
            Object.SetActive(false);
            if (!Respawnable)
                return;
            Collected = Spawned = false;
            Spawner.ResetCollectible(this);
        }
        else if (Spawner.PendingSchoolSpawn)
        {
            // Who does not come again may come to the celebration.
            Object.SetActive(false);
        }
        else if (!IsChildOfAMovable && Controller.CurrentArea == AreaType && Spawner.HasRoom(IsOnLeft))
        {
            Appear();
        }
    }

    public override void OnTouched()
    {
        if (!Spawned)
            return;
        if (Collected)
        {
            Wobble.Shake(Object);
            Greet();
            return;
        }
        Play();
        Collect();
    }

    /// <summary>It counts as seen.</summary>
    public void Collect()
    {
        if (Collected)
            return;
        Collected = true;
        OnCollected.Raise();
    }

    public virtual void Play() => PlayAnimation(animName, animLoop);

    /// <summary>Gets ready to be seen.</summary>
    public virtual void Init() => PlayAnimation(idleName, loop: true);

    protected void PlayAnimation(string name, bool loop) => anim?.Play(name, loop);

    public void BBQInteract() => OnBBQInteract.Raise();

    public void OdreyInteract() => OnOdreyInteract.Raise();

    public void Greet() => OnGreeted.Raise();
}
