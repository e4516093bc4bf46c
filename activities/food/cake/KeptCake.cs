using System.Numerics;
using Engine;

namespace QUIB.Activities.Cake;

/// <summary>
/// The cake that a child has left before it was ready: one tap on the way out must not throw it away. It waits as long as the app
/// runs.
/// </summary>
static class KeptCake
{
    public enum Stage { Mixing, Pouring, Baking, Decorating }

    sealed record Decoration(string Tool, bool IsOnSide, Vector3 Place, Vector3 Scale, float Angle);

    static readonly List<Decoration> Decorations = [];

    static KeptCake() => Game.WasReset += Forget;

    /// <summary>How far it has come.</summary>
    public static Stage Reached { get; set; }

    /// <summary>By which the whole cake goes.</summary>
    public static string Flavour { get; set; } = "";

    /// <summary>The colour that was chosen for it last, by its place in the drawer.</summary>
    public static int Colour { get; private set; }

    public static void Forget()
    {
        (Reached, Flavour, Colour) = (Stage.Mixing, "", 0);
        Decorations.Clear();
    }

    public static void Remember(BirthdayCakeDecorationStage stage)
    {
        Colour = Math.Max(0, stage.cakeColorTools.FindIndex(tool => tool.cakeColorImage == stage.cakeBackground.Sprite));
        Decorations.Clear();
        foreach (var tool in stage.cakeStampTools)
            Add(tool, tool.topStampSplatPool, isOnSide: false);
        foreach (var tool in stage.cakeIcingTools)
        {
            Add(tool, tool.topIcingSplatPool, isOnSide: false);
            Add(tool, tool.sideIcingSplatPool, isOnSide: true);
        }
    }

    public static void PutBackOn(BirthdayCakeDecorationStage stage)
    {
        stage.cakeBackground.Sprite = stage.cakeColorTools[Colour].cakeColorImage;
        foreach (var (name, isOnSide, place, scale, angle) in Decorations)
        {
            var parent = stage.cakeDecorationsParent;
            var it = stage.cakeStampTools.Find(tool => tool.Name == name)?.GetTopStamp(parent);
            if (it == null && stage.cakeIcingTools.Find(tool => tool.Name == name) is { } icing)
                it = isOnSide ? icing.GetSideSplat(parent) : icing.GetTopSplat(parent);
            if (it == null)
                continue;
            // Before its size changes.
            DecorationSize.Of(it);
            (it.Transform.LocalPosition, it.Transform.LocalScale, it.Transform.LocalAngle) = (place, scale, angle);
        }
    }

    static void Add(BirthdayCakeDecorationTool tool, IEnumerable<SceneObject> placed, bool isOnSide)
    {
        foreach (var it in placed)
            Decorations.Add(new(tool.Name, isOnSide, it.Transform.LocalPosition, it.Transform.LocalScale,
                it.Transform.LocalAngle));
    }
}
