using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Memory;

/// <summary>The memory pairs' table in the children's room.</summary>
public static class MemoryPairsScene
{
    public const string Name = "MemoryPairs";

    const float Cell = 356;
    const float Gap = 20;

    /// <summary>Distance of the table's far edge from the upper edge of the screen.</summary>
    const float TableTop = 200;

    /// <summary>The part of a card's width that stays free on each side of its picture.</summary>
    const float PictureMargin = 0.09f;

    static readonly MatchingGameLevel[] Levels = [new(pairs: 3, row: 3), new(pairs: 6, row: 4), new(pairs: 9, row: 6)];

    static readonly Blueprint CardGrid = new("Card Grid", it =>
    {
        // In the middle of the cloth.
        it.Transform.AnchorMin = it.Transform.AnchorMax = new(0.5f, 0.405f);
        it.With<Grid>(grid => (grid.Cell, grid.Spacing, grid.Alignment) = (new(Cell), new(Gap), Anchor.Center));
    });

    static readonly Blueprint Card = new("Card", it =>
    {
        it.Sized(Cell, Cell);
        var body = it.Child("Body").Stretched();
        body.Child("Shadow").Stretched().At(0, -9).Picture("memory/card-front", shadow => shadow.Colour = "#3a2b3326");
        body.Child("Paper").Stretched().With(out Image paper);
        body.Child("Picture").With(out Image picture, image => image.KeepsRatio = true);
        (picture.Transform.AnchorMin, picture.Transform.AnchorMax) = (new(PictureMargin), new(1 - PictureMargin));
        it.Touchable().With(out Button button, button => button.PalesWhenOff = false);
        it.With(new CardButtonUI { body = body, cardBackground = paper, cardImage = picture, button = button });
    });

    /// <summary>
    /// Zorla and Kelto move all the time: they come after what stands still, which is then drawn only once. The mask is the
    /// table's edge.
    /// </summary>
    static readonly Blueprint Overlay = new("Overlay", it =>
    {
        it.Stretched().With<CanvasGroup>(group => group.BlocksTouch = false);
        var watchers = Onlooker.PlaceBehind(it, "Watchers", 1000, TableTop);
        watchers.Child("Zorla").At(-150, 0).With(new CardWatcher { Who = "Zorla", Height = 318 });
        watchers.Child("Kelto").At(140, 0).With(new CardWatcher { Who = "Kelto", Height = 276 });
    });

    public static void Build(SceneObject root)
    {
        var screen = root.Child("Room").With<Canvas>();
        screen.Child("Wall").At(Anchor.Top).Picture("memory/background").AnswersWhereTapped("games/pop", Burst.Touch);
        screen.Child("Cloth").At(Anchor.Bottom).Picture("memory/table").AnswersWhereTapped("games/pop", Burst.Touch);

        var table = screen.Child("Table").Stretched();
        table.Child("Show All").At(Anchor.TopRight, -232, -36).Picture("ui/button/eye").With(out Button all);
        var hint = HintButton.AddTo(table);

        root.Child("Game").With(new MatchingGameController
        {
            mainCanvas = table,
            hintButton = hint,
            hasHintButton = true,
            InitialHUD = StartDisplay.Blueprint,
            DifficultySetInGame = true,
            LevelThing = "memory/card-back",
            levels = Levels,
            cardGridBlueprint = CardGrid,
            cardButtonBlueprint = Card,
            overlayBlueprint = Overlay,
            mFlipButton = all,
        });
        root.Child("Scene").With<MatchingGameSceneController>();
        root.Child("Sounds").With(it => new MatchingGameSoundBank(it));
        EndScreen.AddTo(root);
    }
}
