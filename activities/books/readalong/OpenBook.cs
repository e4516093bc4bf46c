using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>What all books have: pages below one sheet that turns them.</summary>
/// <param name="Book">Carries the book's controller.</param>
/// <param name="Pages">The first page comes last, on top of the others.</param>
public sealed record OpenBook(SceneObject Book, SceneObject Pages, PageAnimatorTransition Turn, Tutorial Help)
{
    public static OpenBook AddTo(SceneObject root)
    {
        var book = root.Child("Book").With<Canvas>();
        var pages = book.Child("Pages").Stretched();
        var help = Tutorial.AddTo(root);
        var sheet = book.Child("Sheet").Stretched();
        var turn = new PageAnimatorTransition
        {
            // While it rolls, nobody touches the pages below.
            flip = sheet.Add<Sheet>(flip => flip.CatchesTouch = true),
            capture = sheet.Add(new CaptureCameraTexture { sceneobjectsToNotInclude = [sheet, help.Object] }),
        };
        sheet.With(turn);
        return new(book, pages, turn, help);
    }

    /// <summary>Another page, still empty, on top of those that come after it.</summary>
    public SceneObject AddPage(string name) => Pages.Child(name).Stretched().With<CanvasGroup>();

    /// <summary>Gives a page its controller, and the paper with its words.</summary>
    /// <param name="goBack">None on the first page.</param>
    /// <param name="hopping">Pictures that hop as a word is read.</param>
    public void Finish(SceneObject page, ReadalongPageController controller, List<BookLine> lines, Action? goBack,
        params List<(string Word, Image Picture)> hopping)
    {
        (controller.transition, controller.onboarding) = (Turn, Help);
        page.With(controller);
        PagePaper.AddTo(page, controller, lines, goBack, hopping);
    }
}
