using Engine;

namespace QUIB.Activities.WoodBlock;

/// <summary>The pieces of a full board come alive: one after the other they leap out of their holes and dance.</summary>
public static class PieceDance
{
    /// <summary>The last piece has landed by then.</summary>
    const float SecondsToBegin = 0.25f;

    const float SecondsBetween = 0.09f;
    const float SecondsOfHop = 0.5f;
    const int Hops = 6;
    const float Height = 64;
    const float Lean = 11;
    const float Squash = 0.14f;

    public static void Begin(IEnumerable<WoodBlockPuzzlePiece> pieces)
    {
        var after = SecondsToBegin;
        foreach (var piece in pieces.OrderBy(piece => piece.Transform.X))
        {
            Tween.Delay(piece.Object, after, () => Dance(piece.Object));
            after += SecondsBetween;
        }
    }

    static void Dance(SceneObject it)
    {
        var ground = it.Transform.AnchoredY;
        Tween.Value(it, 0, Hops, Hops * SecondsOfHop, hops =>
        {
            var height = MathF.Sin(MathF.PI * (hops % 1));
            // Highest in the air, flattest on the ground; the last landing comes to rest.
            var squash = hops >= Hops ? 0 : Squash * (height - 0.6f);
            it.Transform.AnchoredY = ground + Height * height;
            it.Transform.Sway = Lean * MathF.Sin(MathF.PI * hops);
            it.Transform.Squeeze = new(1 - squash, 1 + squash);
        });
    }
}
