using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>
/// The paper at the foot of a page: what is read aloud, and the arrows that turn it. A tap on the words has them read again.
/// </summary>
static class PagePaper
{
    const float TextWidth = 1480;
    const float LetterSize = 62;

    /// <summary>Of the pictures above the words.</summary>
    const float PictureHeight = 960;

    static readonly Colour Ink = "#3a2b33";

    /// <param name="page">With its pictures, over which the paper lies.</param>
    /// <param name="controller">Gets the next button.</param>
    /// <param name="lines">What is written, one below the other.</param>
    /// <param name="goBack">None on the first page.</param>
    /// <param name="hopping">Pictures that hop as a word is read.</param>
    public static void AddTo(SceneObject page, ReadalongPageController controller, IEnumerable<BookLine> lines, Action? goBack,
        params List<(string Word, Image Picture)> hopping)
    {
        var paper = page.Child("Paper").At(Anchor.Bottom).Picture("books/words").Touchable();
        var middle = paper.Child("Middle").Stretched().With<PaperMiddle>();
        // It ends beside the arrows: who still taps where one just was does not want to hear all again.
        var text = middle.Child("Text").At(0, -8).Sized(TextWidth, paper.Transform.Height).OnTap(controller.StartPage)
            .With<Column>(column => (column.Alignment, column.Spacing) = (Anchor.Center, 2));
        foreach (var line in lines)
            AddLine(text, line, hopping);
        controller.nextButton = middle.Child("Next").At(Anchor.Right, -46, -6).Picture("ui/button/next")
            .OnTap(controller.OnNextButtonPressed).Off();
        if (goBack != null)
            middle.Child("PreviousButton").At(Anchor.Left, 58, -6).Picture("ui/button/previous").Scaled(0.75f).OnTap(goBack);
    }

    /// <summary>What stands behind all else on a page. The top of a higher picture shows in taller windows.</summary>
    public static void AddScenery(SceneObject it, string path)
    {
        it.Picture(path).AnswersWhereTapped("games/pop", Burst.Touch);
        it.At(Anchor.Top, 0, it.Transform.Height - PictureHeight);
    }

    static void AddLine(SceneObject text, BookLine line, List<(string Word, Image Picture)> hopping)
    {
        string[] words = [.. line.Words.Split(' ').Select(word => word.Trim('“', '”', '.', ',', '!', '?', '…'))];
        var reader = text.Child(line.Sound).Sized(TextWidth, 0).With<Column>().With<ContentFitter>(FitHeight)
            .With<AudioSource>(voice => voice.Clip = Resources.Sound(line.Sound)).With<AudioSourceController>()
            .With<ReadalongTextReader>();
        // They come first and have one word each, so that they count the words of the line.
        foreach (var (word, picture) in hopping)
        {
            if (Array.IndexOf(words, word) is var index and >= 0)
                reader.Child(word).With<Text>().With(new ReadalongTextColourerImageBounce { myIndex = index, myImage = picture });
        }
        reader.Child("Words").Sized(TextWidth, 0).Label(line.Words, LetterSize, Ink).With<ContentFitter>(FitHeight)
            .With(Array.FindIndex(words, IsShouted) is var shout and >= 0
                ? new ReadalongTextColourerWithBounce { myIndex = shout } : new ReadalongTextColourer());
    }

    static void FitHeight(ContentFitter fitter) => fitter.FitsWidth = false;

    static bool IsShouted(string word) => word.Length > 2 && word == word.ToUpperInvariant();
}
