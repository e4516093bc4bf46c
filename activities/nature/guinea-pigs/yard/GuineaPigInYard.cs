using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

/// <summary>Roams the yard, naps, and leaves a dropping now and then, until somebody picks it up.</summary>
public sealed class GuineaPigInYard : GuineaPigAnimated, IPointerDown
{
    /// <summary>On the ground, held or falling, or on the table.</summary>
    public enum State { FreeRoam, InAir, OnTable }

    const int Attempts = 4;
    const float NappingProbability = 0.15f;

    /// <summary>Between two of them side by side, in their widths. One behind the other need half of it.</summary>
    const float Room = 0.9f;

    const float MostFallSeconds = 0.8f;
    const float JumpSeconds = 1;

    /// <summary>A yard that is left alone for hours shall not fill up.</summary>
    const float DroppingSeconds = 60;

    SceneObject pen = null!;
    Tween? way;

    /// <summary>Where that leads.</summary>
    Vector3 goal;

    bool naps;

    /// <summary>Where it may roam: a rectangle beside it in the tree.</summary>
    public required SceneObject yardArea;

    public required Blueprint poop;

    public float verticalDist = 3;
    public float horizontalDist = 4;

    /// <summary>How many units one step of these two is.</summary>
    public float factor = 25;

    public float minMoveWaitTime = 3;
    public float maxMoveWaitTime = 5;
    public float moveDuration = 2;

    /// <summary>How far it falls in a second.</summary>
    public float dropDistance = 150;

    public float poopingProbability = 0.1f;

    public State currentState { get; private set; }

    /// <summary>Goes nowhere, as somebody shows something with it.</summary>
    public bool HoldsStill
    {
        get;
        set
        {
            if (value && !field && IsGrounded())
            {
                way?.Cancel();
                naps = false;
                PlayAnimation("idle");
            }
            field = value;
        }
    }

    protected override bool IsIdle => IsGrounded();

    Box Yard => new(yardArea.Transform.Rect.Min + Flat(yardArea.Transform.LocalPosition), yardArea.Transform.Rect.Size);

    protected override void OnCreate()
    {
        base.OnCreate();
        pen = Object.Parent!;
    }

    public bool IsGrounded() => currentState == State.FreeRoam;

    public void StartMoving()
    {
        // Its phase may have ended while a finger held it.
        if (currentState == State.InAir)
            Land();
        Run(Roam());
    }

    public void StopMoving() => StopRoutines();

    /// <summary>Whoever is on the way stops for the finger, and answers it there.</summary>
    public void OnPointerDown(PointerData pointer)
    {
        if (!IsGrounded() || way is not { IsDone: false })
            return;
        way.Cancel();
        Rest();
    }

    public void JumpOffFromTable(JumpOffPath path, Action onComplete)
    {
        Object.SetParent(pen);
        currentState = State.InAir;
        PlayAnimation("fall");
        path.Follow(Object, JumpSeconds).OnComplete(Land).OnComplete(onComplete);
    }

    protected override void OnPickedUp()
    {
        way?.Cancel();
        naps = false;
        currentState = State.InAir;
        PlayAnimation("picked-up");
        soundBank.PlaySqueak();
    }

    protected override void OnTaken(DropTarget by)
    {
        currentState = State.OnTable;
        PlayAnimationOnce("popcorn");
    }

    /// <summary>Down to the meadow, wherever it was let go.</summary>
    protected override void OnMissed()
    {
        var from = Transform.LocalPosition;
        goal = new Vector3(Vector2.Clamp(Flat(from), Yard.Min, Yard.Max), from.Z);
        PlayAnimation("fall");
        way = Tween.MoveLocal(Object, goal, MathF.Min(Vector3.Distance(from, goal) / dropDistance, MostFallSeconds))
            .Ease(Ease.OutBounce).OnComplete(Land);
    }

    void Land()
    {
        currentState = State.FreeRoam;
        EnableDragging();
        PlayAnimationOnce("sniff");
    }

    IEnumerator<Wait> Roam()
    {
        // They do not all begin at once.
        yield return Wait.Seconds(MinMax.Between(0, minMoveWaitTime));
        while (true)
        {
            if (currentState == State.FreeRoam && !HoldsStill)
                DoSomething();
            yield return Wait.Seconds(MinMax.Between(minMoveWaitTime, maxMoveWaitTime));
        }
    }

    void DoSomething()
    {
        var chance = Game.Chance.NextSingle();
        if (naps)
        {
            naps = chance > 0.5f;
            if (!naps)
                PlayAnimationOnce("sniff");
        }
        else if (chance < poopingProbability)
        {
            Poop();
        }
        else if (chance < poopingProbability + NappingProbability)
        {
            naps = true;
            PlayAnimationOnce("lie-down", then: "sleep");
        }
        else
        {
            FindNewLocationInYardAreaToGo();
        }
    }

    void FindNewLocationInYardAreaToGo()
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            var (x, y) = (MinMax.Between(-horizontalDist, horizontalDist), MinMax.Between(-verticalDist, verticalDist));
            var step = new Vector3(x, y, 0) * factor;
            var place = Transform.LocalPosition + step;
            if (!Yard.Contains(Flat(place)) || IsCrowded(place))
                continue;
            goal = place;
            way = WalkTo(Object.Parent!.Transform.ToWorld(place), moveDuration).OnComplete(Rest);
            return;
        }
        PlayAnimationOnce("sniff");
    }

    /// <summary>Nobody hides behind somebody else, or behind somebody who is just coming.</summary>
    bool IsCrowded(Vector3 place) => Object.Parent!.Children.Any(other => other != Object
        && (Flat(PlaceOf(other) - place) * new Vector2(1, 2)).Length() < Transform.Width * Room);

    static Vector3 PlaceOf(SceneObject it) =>
        it.Get<GuineaPigInYard>() is { way.IsDone: false } walker ? walker.goal : it.Transform.LocalPosition;

    void Rest() => PlayAnimation("idle");

    void Poop()
    {
        PlayAnimationOnce("poop");
        soundBank.PlaySFX(GuineaPigGameSoundBank.SoundEffect.Fart);
        Delay(0.5f, CreatePoop);
    }

    void CreatePoop()
    {
        if (currentState != State.FreeRoam)
            return;
        var dropping = poop.CopyTo(yardArea);
        dropping.Transform.Position = Transform.ToWorld(new Vector2(Transform.Rect.Min.X, Transform.Rect.Min.Y));
        dropping.Destroy(DroppingSeconds);
    }

    static Vector2 Flat(Vector3 place) => new(place.X, place.Y);
}
