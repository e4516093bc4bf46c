using Engine;

namespace Zorla.Desktop;

/// <summary>
/// Everybody by name, all doing the same: <c>./run --scene "Cast"</c>, or "Cast walk", "Cast jump" and so on. A touch goes on to
/// the next clip.
/// </summary>
static class CastSample
{
    const float RowHeight = 364;
    const float FigureScale = 0.74f;

    // The smallest above, so that nobody jumps out of the picture.
    static readonly string[][] Rows =
    [
        ["Pellam", "Corvel", "Ulwin", "Wrenna", "Ysolde"],
        ["Zorla", "Kelto", "Odrey", "Bramwick", "Oldrik", "Quenby", "Torvin"],
        ["Tobrin", "Lusk", "Vinka", "Jorie", "Holda", "MrGribble", "Ostrelle"],
    ];

    public static void Build(SceneObject root, string clip)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Sky").Stretched().Plain("#7cc9f0");
        for (var row = 0; row < Rows.Length; row++)
        {
            var ground = 576 - RowHeight * (row + 1);
            board.Child("Grass").At(0, ground - 10).Sized(2048, 140).Plain(row % 2 == 0 ? "#a5da7b" : "#82c65c");
            for (var i = 0; i < Rows[row].Length; i++)
            {
                var name = Rows[row][i];
                var place = board.Child(name).At((i - (Rows[row].Length - 1) / 2f) * 284, ground);
                place.Child("Figure").Figure(name, clip, figure => figure.Transform.Pivot = new(0.5f, 0)).Scaled(FigureScale);
                place.Child("Name").At(0, -32).Label(name, 26, "#ffffff");
            }
        }

        board.OnClick(() =>
        {
            var figures = board.FindAll<SkeletonGraphic>();
            var clips = figures[0].Skeleton!.Data.Animations.ToArray();
            clip = clips[(Array.IndexOf(clips, clip) + 1) % clips.Length];
            figures.ForEach(figure => figure.AnimationName = clip);
        });
    }
}
