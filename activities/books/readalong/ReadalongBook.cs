using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>Builds the scene of a book from its folder. Another book needs no line of code.</summary>
public static class ReadalongBook
{
    const float SkyHeight = 500;

    /// <summary>All books by the names of their scenes.</summary>
    public static IEnumerable<(string Name, Action<SceneObject> Build)> All() =>
        BookFolder.All().Select(name => (name, new Action<SceneObject>(root => Build(root, name))));

    static void Build(SceneObject root, string name)
    {
        var open = OpenBook.AddTo(root);
        var book = new ReadalongBookController { touch = open.Book.Add(new ReadalongTouchAdaptor { Book = open.Book }) };
        var pages = BookFolder.Read(name);
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            var controller = new ReadalongPageController();
            var page = open.AddPage($"Page {i + 1}");
            var hopping = AddPictures(page.Child("Picture").Stretched(), pages[i], controller);
            open.Finish(page, controller, pages[i].Lines, i > 0 ? book.PrevPage : null, hopping);
        }
        open.Book.With(book);
        root.Child("Scene").With<ReadalongSceneController>();
        root.Child("Sounds").With(it => new ReadalongSoundBank(it));
        EndScreen.AddTo(root);
    }

    /// <returns>The pictures that hop at a word, with that word.</returns>
    static List<(string Word, Image Picture)> AddPictures(SceneObject it, BookPage page, ReadalongPageController controller)
    {
        var hopping = new List<(string, Image)>();
        foreach (var part in page.Parts)
        {
            var thing = it.Child(part.What);
            if (part.What == BookPart.Weather)
            {
                thing.At(Anchor.Top).Sized(Screen.Width, part.Clip == "rain" ? 0 : SkyHeight).Emits(Weather.Kinds[part.Clip]);
                continue;
            }
            if (part.Size == 0)
            {
                thing.At(Anchor.Top).Picture(part.What).AnswersWhereTapped("games/pop", Burst.Touch);
                continue;
            }
            thing.Transform.AnchorMin = thing.Transform.AnchorMax = new(0, 1);
            thing.Transform.Pivot = new(0.5f, 0);
            thing.At(part.Place.X, -part.Place.Y).Turned(part["turned"] is { } angle ? -float.Parse(angle) : 0);
            if (part["mirrored"] != null)
                thing.Transform.LocalScale = new(-1, 1, 1);
            if (part.IsPicture)
            {
                thing.Picture(part.What, out var image);
                thing.Sized(part.Size * thing.Transform.Width / thing.Transform.Height, part.Size);
                if (part["sound"] is { } sound)
                    thing.Touchable().AnswersTap(sound);
                if (part["on"] is { } word)
                    hopping.Add((word, image));
                continue;
            }
            thing.Figure(part.What, out var figure, part.Clip);
            thing.Sized(figure.Transform.Width * part.Size, figure.Transform.Height * part.Size);
            foreach (var garment in part["wears"]?.Split('+') ?? [])
                figure.Skeleton!.PutOn(garment);
            thing.With(new BookFigure { Figure = figure, Page = controller, Deed = part["then"] ?? "" });
        }
        return hopping;
    }
}
