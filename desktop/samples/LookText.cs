/*
 * Puts text into boxes to compare weights, colours, shrinking, wrapping and alignment, then shows
 * masks, turning and fading. Box makes a white card and returns the object for the words inside
 * it, to which the caller adds its Text. The masks work on whatever is below their object, so
 * pictures and words are made too large or moved off centre on purpose.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>The typeface in all its ways of standing in a box, and masks.</summary>
static class LookText
{
    static readonly Colour Ink = "#3a2b33";

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Paper").Stretched().Plain("#f7f1e3");

        Box(board, "Weights", -760, 400).With<Text>(text =>
        {
            (text.FontSize, text.Colour) = (44, Ink);
            text.Content = "Zorla packs her bag.\n<b>Zorla packs her bag.</b>";
        });
        Box(board, "Colours", -250, 400).With<Text>(text =>
        {
            (text.FontSize, text.Colour) = (44, Ink);
            // Right after the pears stands a coloured run without any letters, the case of a pair
            // of tags with nothing between them.
            text.Content =
                "One <color=#e8663f>apple</color>,  two <color=#35b6a6>pears</color><color=#ff0000></color> and a <size=70>BIG</size> plum";
        });
        Box(board, "Shrinks", 260, 400).With<Text>(text =>
        {
            (text.FontSize, text.Colour, text.ShrinksToFit) = (90, Ink, true);
            // At size 90 the sentence does not fit into its box, so ShrinksToFit has work to do.
            text.Content = "This is far too much to say in such large letters, so it is written smaller";
        });
        Box(board, "Free", 770, 400).With<Text>(text =>
        {
            (text.FontSize, text.Colour, text.Wraps) = (44, "#7d63c6", false);
            text.Content = "Not wrapped: it runs over";
        });

        foreach (var anchor in Enum.GetValues<Anchor>())
        {
            // The anchor's number gives its place in a table of three columns: the remainder is
            // the column, the quotient the row. Number 4 lands at x -835 + 330 = -505 and y 150 -
            // 240 = -90. The sample letters reach below the line and carry accents, which shows
            // how much room is kept above and below.
            Box(board, $"{anchor}", -835 + (int)anchor % 3 * 330, 150 - (int)anchor / 3 * 240, 310, 220).With<Text>(text =>
            {
                (text.FontSize, text.Colour, text.Alignment) = (34, Ink, anchor);
                text.Content = $"{anchor}\ngyÄé";
            });
        }

        var window = board.Child("Window").At(360, 60).Sized(360, 300).Plain("#7cc9f0", cornerRadius: 0).With<Mask>();
        window.Child("Fruit").At(120, 60).Picture("library/fruit/apple").Scaled(1.6f);
        // The words' box runs from -260 to 140 and the window from -180 to 180, so the cut is on
        // the left.
        window.Child("Words").At(-60, -110).Sized(400, 80).With<Text>(text => text.Content = "Cut at the edge");

        var round = board.Child("Round").At(780, 60).Sized(360, 360)
            .With<Mask>(mask => mask.Shape = Resources.Sprite("ui/round"));
        round.Child("Sky").Stretched().Plain("#a5da7b");
        round.Child("Fruit").At(60, -60).Picture("library/fruit/pear").Scaled(1.8f);
        round.Child("Words").At(0, 80).Sized(500, 80).With<Text>(text => (text.Content, text.Colour) = ("Cut by a shape", Ink));

        board.Child("Turned").At(360, -330).Sized(400, 200).Turned(12).With<Text>(text =>
        {
            (text.Content, text.FontSize, text.Colour, text.Weight) = ("Turned and large", 80, "#e8663f", FontWeight.Bold);
        });
        board.Child("Faded").At(800, -330).Sized(400, 200).With<CanvasGroup>(group => group.Alpha = 0.4f).With<Text>(text =>
        {
            (text.Content, text.FontSize, text.Colour) = ("Faded with its group", 60, Ink);
        });
    }

    static SceneObject Box(SceneObject board, string name, float x, float y, float width = 460, float height = 220)
    {
        var box = board.Child(name).At(x, y).Sized(width, height);
        box.Child("Back").Stretched().Plain("#ffffff", cornerRadius: 24);
        // The card is made first and so lies behind the words, which keep 16 free at each edge.
        return box.Child("Words").Stretched(16);
    }
}
