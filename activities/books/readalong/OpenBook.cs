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

    /// <summary>A page, still empty, with a controller that is made for it.</summary>
    public SceneObject AddPage<T>(string name, T controller) where T : ReadalongPageController
    {
        (controller.transition, controller.onboarding) = (Turn, Help);
        return Pages.Child(name).Stretched().With<CanvasGroup>().With(controller);
    }
}
