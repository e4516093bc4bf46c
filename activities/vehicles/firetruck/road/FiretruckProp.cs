using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// A tree, a bush, a lamp: it passes the truck, and comes again from afar. In each new country it is of another kind.
/// </summary>
public class FiretruckProp : FiretruckCollider
{
    /// <summary>So far before the truck the school stays, with room for all who walk there.</summary>
    public const float SchoolDepth = 40;

    /// <summary>Answers a touch.</summary>
    public bool Interactible = true;

    public bool Spawned;
    public bool IsBush;
    public FiretruckPropType PropType;
    public FiretruckPropSide PropSide;

    /// <summary>How it looks in the first country, in the second, and so on; nothing for what always looks the same.</summary>
    public SceneObject[] Looks = [];

    /// <summary>Somebody has shaken a tree.</summary>
    public static Signal OnShaken = new();

    protected override void OnStart()
    {
        Spawned = true;
        Dress();
    }

    protected override void OnFrame()
    {
        if (!Spawned)
            return;
        if (PropType == FiretruckPropType.School)
        {
            if (Depth > SchoolDepth)
                Move();
            else
                Spawner.OnSchoolReached();
            return;
        }
        if (!Spawner.SchoolReached)
            Move();
        if (Depth > Passed)
            return;
        // A bus stop is made for one friend.
        if (PropType == FiretruckPropType.Common)
            Object.Destroy();
        else if (ShouldRespawn())
            Spawner.PropAvaiableForRespawn(this);
    }

    /// <summary>Whether it may come again. Once the school is in sight, the right side stays free for it.</summary>
    public bool ShouldRespawn() => PropType switch
    {
        FiretruckPropType.City => Controller.CurrentArea == FiretruckAreaType.City,
        FiretruckPropType.Countryside => Controller.CurrentArea == FiretruckAreaType.Countryside
            && (PropSide == FiretruckPropSide.Left || !Spawner.SchoolSpawned),
        _ => false,
    };

    public virtual void Respawn(float z)
    {
        Dress();
        Depth = z;
        FadeIn(Object);
    }

    public override void OnTouched()
    {
        if (Spawned && Interactible)
            Interact();
    }

    protected virtual void Interact()
    {
        Wobble.Shake(Object);
        OnShaken.Raise();
    }

    void Dress()
    {
        for (var i = 0; i < Looks.Length; i++)
            Looks[i].SetActive(i == Spawner.Country % Looks.Length);
    }
}
