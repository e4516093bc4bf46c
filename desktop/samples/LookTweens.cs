/*
 * Fills a grid with one cell for each value of Ease, so a new easing turns up here by itself. A
 * cell shows the curve as a line and a dot that runs along it. Both go through Place, which keeps
 * dot and line in the same box and must stay common to them.
 */
using System.Numerics;
using Engine;

namespace Zorla.Desktop;

/// <summary>All easings: each dot runs along its own curve, from left to right, again and again.</summary>
static class LookTweens
{
    const int Columns = 8;
    const int Points = 40;
    const float Seconds = 2;

    static readonly Vector2 Box = new(150, 110);

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Paper").Stretched().Plain("#f7f1e3");
        var grid = board.Child("Easings").Stretched(20)
            .With<Grid>(it => (it.Cell, it.Spacing, it.Columns, it.Alignment) = (new(240, 266), new(10), Columns, Anchor.Center));
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var cell = grid.Child($"{ease}").Plain("#ffffff", cornerRadius: 30);
            cell.Child("Name").At(Anchor.Bottom, 0, 12).Sized(220, 40).Label($"{ease}", 30, "#3a2b33");
            var graph = cell.Child("Graph").At(0, 24).Sized(Box.X, Box.Y);
            graph.Child("Zero").At(Anchor.Bottom).Sized(Box.X, 3).Plain("#e6dccb");
            graph.Child("One").At(Anchor.Top).Sized(Box.X, 3).Plain("#e6dccb");
            graph.Child("Curve").With<Polyline>(line =>
            {
                (line.Colour, line.Width) = ("#35b6a6", 5);
                // Forty steps need 41 points, so that both 0 and 1 are drawn.
                line.Set([.. Enumerable.Range(0, Points + 1).Select(i => Place((float)i / Points, ease.At((float)i / Points)))]);
            });
            graph.Child("Dot").Sized(26, 26).Plain("#e8663f", cornerRadius: 13).With<Runner>(runner => runner.Ease = ease);
        }
    }

    /// <summary>
    /// Moves 0 to 1 around the middle of the box: (0, 0) becomes (-75, -55) and (1, 1) becomes (75,
    /// 55). Progress beyond 1 ends up above the upper line.
    /// </summary>
    static Vector2 Place(float time, float progress) => (new Vector2(time, progress) - new Vector2(0.5f)) * Box;

    sealed class Runner : Component
    {
        public Ease Ease;

        protected override void OnStart() => Begin();

        void Begin()
        {
            (Transform.LocalX, Transform.LocalY) = (Place(0, 0).X, Place(0, 0).Y);
            Tween.LocalX(Object, Place(1, 1).X, Seconds);
            // Only the height takes the easing. Its end calls Begin, which puts the dot back at
            // the start for the next run.
            Tween.LocalY(Object, Place(1, 1).Y, Seconds).Ease(Ease).OnComplete(Begin);
        }
    }
}
