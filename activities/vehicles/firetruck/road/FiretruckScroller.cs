using Engine;

namespace QUIB.Activities.Firetruck;

/// <summary>
/// A row of things along the road that never ends: houses, fields behind them, the line in the middle. For each that has gone by
/// another one joins the row at its far end. A row of houses comes from afar, stands as long as there is town, and passes.
/// </summary>
public sealed class FiretruckScroller : FiretruckCollider
{
    /// <summary>From here on a row of houses stands.</summary>
    const float Rest = 20;

    const float ComesFrom = 100;

    /// <summary>Things at the horizon are pale.</summary>
    const float FadesOver = 12;

    readonly List<(SceneObject It, List<Graphic> Parts)> shown = [];
    readonly Queue<(SceneObject It, List<Graphic> Parts)> waiting = [];
    float passed;

    public bool Scroll = true;

    /// <summary>What is far away goes by more slowly.</summary>
    public float factor = 1;

    public FiretruckPropType Type;

    /// <summary>Children, some more than are seen at a time.</summary>
    public required SceneObject[] Pieces;

    /// <summary>Nothing of it shall stand beside the school.</summary>
    public bool MakesRoom;

    /// <summary>So many are seen at a time.</summary>
    public required int Count;

    /// <summary>From one piece to the next.</summary>
    public required float Gap;

    float Length => Gap * Count;

    protected override void OnStart()
    {
        foreach (var piece in Pieces)
        {
            waiting.Enqueue((piece, piece.FindAll<Graphic>()));
            piece.SetActive(false);
        }
        while (shown.Count < Count)
            Append();
        Arrange();
    }

    protected override void OnFrame()
    {
        if (Spawner.SchoolReached || Controller.FiretruckSpeed == 0)
            return;
        if (Scroll && ShouldScroll())
            Pass(Controller.Way * factor);
        else if (Type == FiretruckPropType.City && Depth > (Controller.CurrentArea == FiretruckAreaType.City ? Rest : -Length))
            Move();
        else
            return;
        Arrange();
    }

    public bool ShouldScroll() => Type switch
    {
        FiretruckPropType.City => Controller.CurrentArea == FiretruckAreaType.City && Depth <= Rest,
        FiretruckPropType.Countryside => Controller.CurrentArea == FiretruckAreaType.Countryside,
        FiretruckPropType.Common => true,
        _ => false,
    };

    /// <summary>Another street begins far ahead, with other houses.</summary>
    public void RespawnShops()
    {
        Depth = ComesFrom;
        for (var i = 0; i < Pieces.Length - Count; i++)
            Renew();
        Arrange();
    }

    /// <summary>Nothing of it stays before the school.</summary>
    /// <param name="from">What is farther away than this would.</param>
    public void MakeRoom(float from)
    {
        if (!MakesRoom)
            return;
        foreach (var (it, _) in shown)
        {
            if (it.Transform.Position.Z > from)
                FadeAway(it);
        }
    }

    void Pass(float way)
    {
        passed += way;
        for (; passed >= Gap; passed -= Gap)
            Renew();
    }

    void Renew()
    {
        shown[0].It.SetActive(false);
        waiting.Enqueue(shown[0]);
        shown.RemoveAt(0);
        Append();
    }

    void Append()
    {
        var piece = waiting.Dequeue();
        piece.It.SetActive(!MakesRoom || !Spawner.PendingSchoolSpawn);
        shown.Add(piece);
    }

    void Arrange()
    {
        // Whatever joins the row is invisible at first.
        var end = MathF.Min(Horizon, MathF.Max(Depth, Rest) + (Length - Gap) / 2);
        for (var i = 0; i < shown.Count; i++)
        {
            var (it, parts) = shown[i];
            it.Transform.LocalPosition = it.Transform.LocalPosition with { Z = (i + 0.5f) * Gap - Length / 2 - passed };
            var alpha = Math.Clamp((end - it.Transform.Position.Z) / FadesOver, 0, 1);
            foreach (var part in parts)
                part.Alpha = alpha;
        }
    }
}
