using Engine;

namespace QUIB.Activities.Cake;

/// <summary>Something to decorate with. A child chooses it in a drawer.</summary>
public abstract class BirthdayCakeDecorationTool
{
    /// <summary>By which a cake that was left knows it again.</summary>
    public required string Name { get; init; }

    /// <summary>Shown on its button.</summary>
    public Sprite? uiImage { get; init; }

    /// <summary>Spoken when it is chosen; nothing for some.</summary>
    public string Word { get; init; } = "";
}

/// <summary>Gives the whole cake another look.</summary>
public sealed class BirthdayCakeCakeColorTool : BirthdayCakeDecorationTool
{
    public required Sprite? cakeColorImage { get; init; }
}

/// <summary>Puts things onto the cake.</summary>
public sealed class BirthdayCakeStampTool : BirthdayCakeDecorationTool
{
    readonly DecorationPool stamps = new();

    /// <summary>Lies behind the picture on its button while it is chosen.</summary>
    public Sprite? uiHighlightImage { get; init; }

    public required Blueprint topStampBlueprint { get; init; }

    public int topStampPoolMaximum = 20;

    public IReadOnlyCollection<SceneObject> topStampSplatPool => stamps.All;

    public SceneObject GetTopStamp(SceneObject splatParent) => stamps.Next(topStampBlueprint, topStampPoolMaximum, splatParent);

    public void Clear() => stamps.Clear();
}

/// <summary>Puts dabs of icing on the top and on the side, and draws with them.</summary>
public sealed class BirthdayCakeIcingTool : BirthdayCakeDecorationTool
{
    readonly DecorationPool onTop = new();
    readonly DecorationPool onSide = new();

    public required Blueprint topIcingSplatBlueprint { get; init; }
    public required Blueprint sideIcingSplatBlueprint { get; init; }
    public required Colour icingColor { get; init; }

    /// <summary>From one dab of a line to the next, in the world.</summary>
    public float topIcingDragDistance = 0.4f;
    public float sideIcingDragDistance = 0.4f;

    public int topIcingPoolMaximum = 200;
    public int sideIcingPoolMaximum = 200;

    public IReadOnlyCollection<SceneObject> topIcingSplatPool => onTop.All;
    public IReadOnlyCollection<SceneObject> sideIcingSplatPool => onSide.All;

    public SceneObject GetTopSplat(SceneObject splatParent) =>
        onTop.Next(topIcingSplatBlueprint, topIcingPoolMaximum, splatParent);

    public SceneObject GetSideSplat(SceneObject splatParent) =>
        onSide.Next(sideIcingSplatBlueprint, sideIcingPoolMaximum, splatParent);

    public void Clear()
    {
        onTop.Clear();
        onSide.Clear();
    }
}

/// <summary>Makes decorations up to a number; from then on the oldest one moves to the new place.</summary>
public sealed class DecorationPool
{
    readonly Queue<SceneObject> placed = [];

    /// <summary>The oldest first.</summary>
    public IReadOnlyCollection<SceneObject> All => placed;

    public SceneObject Next(Blueprint blueprint, int maximum, SceneObject parent)
    {
        var next = placed.Count < maximum ? blueprint.CopyTo(parent) : placed.Dequeue();
        placed.Enqueue(next);
        return next;
    }

    public void Clear()
    {
        foreach (var decoration in placed)
            decoration.Destroy();
        placed.Clear();
    }
}
