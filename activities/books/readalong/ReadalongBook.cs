/*
 * Turns the folder of each book into a scene that can be registered by name. All only pairs names
 * with builders; pages.txt is read when a scene is built. Build then makes the pages from the last
 * to the first, fills each with its parts, and lets OpenBook add the paper with the words. Figures
 * get their page's controller, to know when reading ends, while pictures that hop are handed on to
 * the paper.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>Builds the scene of a book from its folder. Another book needs no line of code.</summary>
public static class ReadalongBook
{
    /// <summary>What multiplies the colours of the side toward a lamp, and of the other one.</summary>
    static readonly (Colour Bright, Colour Dark) LampLight = ("#ffe2b0", "#6c7fd0");

    /// <summary>All books by the names of their scenes.</summary>
    public static IEnumerable<(string Name, Action<SceneObject> Build)> All() =>
        BookFolder.All().Select(name => (name, new Action<SceneObject>(root => Build(root, name))));

    /// <summary>
    /// The book needs at least one page, as its last one decides about the celebration.
    /// </summary>
    static void Build(SceneObject root, string name)
    {
        var open = OpenBook.AddTo(root);
        var book = new ReadalongBookController { touch = open.Book.Add(new ReadalongTouchAdaptor { Book = open.Book }) };
        var pages = BookFolder.Read(name);
        // Backwards, because what is added later lies on top: page 1 comes last and is seen first.
        for (var i = pages.Count - 1; i >= 0; i--)
        {
            // Made before its page, since the figures refer to it; Finish attaches it.
            var controller = new ReadalongPageController();
            var page = open.AddPage($"Page {i + 1}");
            var hopping = AddPictures(page.Child("Picture").Stretched(), pages[i], controller);
            open.Finish(page, controller, pages[i].Lines, i > 0 ? book.PrevPage : null, hopping);
        }
        // Attached only now, when all pages stand below it.
        open.Book.With(book);
        root.Child("Scene").With<ReadalongSceneController>();
        root.Child("Sounds").With(it => new ReadalongSoundBank(it));
        var end = EndScreen.AddTo(root);
        if (pages[^1].EndsQuietly)
            end.congratsScreen = null;
    }

    /// <returns>The pictures that hop at a word, with that word.</returns>
    static List<(string Word, Image Picture)> AddPictures(SceneObject page, BookPage content, ReadalongPageController controller)
    {
        var hopping = new List<(string, Image)>();
        // The order of the rows is the order of drawing, from back to front.
        foreach (var part in content.Parts)
        {
            // Weather and light are asked for by name before anything else: "weather rain" has
            // size 0 and would pass for scenery, and a light has a clip and would pass for a
            // figure.
            var it = page.Child(part.What);
            if (part.What == BookPart.Weather)
                Weather.AddTo(it, part.Clip);
            else if (part.What == BookPart.Light)
                AddLight(page, it, part);
            else if (part.Size == 0)
                PagePaper.AddScenery(it, part.What);
            else if (part.IsPicture)
                AddThing(it, part, hopping);
            else
                AddFigure(it, part, controller);
        }
        return hopping;
    }

    static void AddThing(SceneObject it, BookPart part, List<(string, Image)> hopping)
    {
        it.Picture(part.What, out var image);
        // Without a sprite there is no height to scale by.
        if (image.Sprite == null)
            return;
        if (part["shadow"] == "yes")
            it.With<ContactShadow>();
        // The size is the wanted height: 300 for a picture 600 high gives the factor 0.5, for its
        // width, too.
        Place(it, part, part.Size / it.Transform.Height);
        if (part["sound"] is { } sound)
            it.Touchable().AnswersTap(sound);
        if (part["on"] is { } word)
            hopping.Add((word, image));
    }

    static void AddLight(SceneObject page, SceneObject lamp, BookPart part)
    {
        const float PointSize = 1;
        // The lamp is only a point that marks where the light comes from; the light itself belongs
        // to the whole picture.
        Place(lamp.Sized(PointSize, PointSize), part, PointSize);
        page.With(new Light
        {
            From = lamp,
            Bright = Colour.Mix(Colour.White, LampLight.Bright, part.Size),
            Dark = Colour.Mix(Colour.White, LampLight.Dark, part.Size),
        });
    }

    /// <summary>What somebody holds is a second clip: "sit-on-hold+with-glass".</summary>
    static void AddFigure(SceneObject it, BookPart part, ReadalongPageController controller)
    {
        // Apart from track 0, on which BookFigure changes clips, so that the thing stays in hand
        // meanwhile.
        const int HeldTrack = 2;
        var clips = part.Clip.Split('+');
        it.Figure(part.What, out var figure, clips[0]);
        if (clips.Length > 1)
            figure.AnimationState!.SetAnimation(HeldTrack, clips[1], loop: true);
        Place(it, part, part.Size);
        foreach (var garment in part["wears"]?.Split('+') ?? [])
            figure.Skeleton!.PutOn(garment);
        if (part["shadow"] == "no")
            figure.Skeleton!.Wear("shadow", Skeleton.Nothing);
        it.With(new BookFigure { Figure = figure, Page = controller, Deed = part["then"] ?? "" });
    }

    /// <summary>Stands it on its place, so much larger than it is by itself.</summary>
    static void Place(SceneObject it, BookPart part, float size)
    {
        // Places count downward from the upper left corner, the engine upward, hence the minus:
        // "900 800" puts the feet at (900, -800).
        it.Transform.AnchorMin = it.Transform.AnchorMax = new(0, 1);
        it.Transform.Pivot = new(0.5f, 0);
        it.At(part.Place.X, -part.Place.Y).Sized(it.Transform.Width * size, it.Transform.Height * size);
        if (part["turned"] is { } angle)
            it.Turned(-float.Parse(angle));
        // These words carry an empty value, so what counts is whether they are there.
        if (part["mirrored"] != null)
            it.Transform.LocalScale = new(-1, 1, 1);
        if (part["watched"] != null)
            it.With<EyeCatcher>();
    }
}
