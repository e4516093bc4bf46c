/*
 * Builds the whole tooth brushing book: Build opens it, lets one Add method make each of the six
 * pages, and then adds the controllers of book, scene and sounds and the end screen. The pages are
 * made from last to first, because the page of the brushes is handed parts of three later ones:
 * the toothpaste page, the brushing page and the brush on the washbasin. Each Add method fills a
 * picture, makes the page's controller from what lies in it, and ends with Finish, which joins
 * them to the page's lines.
 */
using Engine;
using QUIB.Activities.Readalong;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>A book in which a child helps Kelto to brush his teeth: chair, snacks, brush, paste, and then up and down.</summary>
public static class ToothBrushingScene
{
    /// <summary>
    /// The tests enter the scene by this very text, so the two must change together.
    /// </summary>
    public const string Name = "ToothBrushing";

    const float BrushSize = 1.4f;
    const int FoamBubbles = 8;

    /// <summary>Between the upper and the lower teeth.</summary>
    const float MouthY = -105;

    /// <summary>
    /// Each name stands for the brush in the cup, for its picture and, with "-side", for the
    /// picture of the same brush lying down. The later pages are built with the first one.
    /// </summary>
    static readonly string[] Brushes = ["coral", "yellow", "teal", "violet"];

    /// <summary>Half of them; the others stand on the other side. Those with a negative height grow from below.</summary>
    static readonly (float X, float Y, float Width, float Height)[] Teeth =
    [
        (59, -2, 116, 172), (172, 4, 106, 160), (275, 12, 96, 144), (367, 23, 84, 122),
        (52, -214, 102, -126), (153, -198, 96, -118), (247, -170, 88, -104),
    ];

    /// <summary>
    /// Both Stand and SnackTaster put these on, so a name added here reaches the skeletons of both
    /// figures.
    /// </summary>
    static readonly string[] Nightwear = ["Underwear", "top-pyjamas", "shoes-bunnies"];

    /// <summary>Stars around a thing that was chosen, or that calls.</summary>
    static readonly ParticleLook Glitter = ParticleLook.StarBurst with { Burst = 14, Duration = 0.2f, Area = new(160) };

    public static void Build(SceneObject root)
    {
        var open = OpenBook.AddTo(root);
        // Nobody looks for swipes here: a stroke of the brush would turn the page.
        var book = new ReadalongBookController();

        // The last page comes first.
        var used = AddLaughter(open, book);
        var brushing = AddBrushing(open, book);
        var paste = AddToothpaste(open, book);
        AddBrushes(open, book, paste, brushing, used);
        AddSnacks(open, book);
        AddChair(open);

        // The controller was made before the pages, which need its PrevPage, but it joins the book
        // only now that they are finished.
        open.Book.With(book);
        root.Child("Scene").With<ReadalongSceneController>();
        root.Child("Sounds").With(it => new LifeskillsBrushingTeethSoundbank(it));
        EndScreen.AddTo(root);
    }

    static void AddChair(OpenBook open)
    {
        var page = open.AddPage("Chair");
        var picture = AddPicture(page, "teeth/bathroom");
        Stand(picture, "ZorlaDressing", "brush", 330, -300, 1.6f);
        var chair = picture.Child("Chair").At(-110, -40).Picture("teeth/chair").Scaled(0.95f).With<ContactShadow>()
            .With<EyeCatcher>();
        var (button, boing) = (MakeButton(chair), chair.Sound("games/boing"));
        button.Clicked += () =>
        {
            PressAnimation.SquashAndStretch(chair);
            boing.Play();
        };
        // The seat is a bare point straight below the middle of the chair, 82 lower; the sitter
        // starts far to the left of it.
        Finish(open, page, 1, null, new BrushingTeethChairPage
        {
            chairButton = button,
            hint = AddGlitter(chair),
            Seat = picture.Child("Seat").At(-110, -122),
            Sitter = Stand(picture, "KeltoDressing", "idle", -640, -310, 1.7f),
        });
    }

    static void AddSnacks(OpenBook open, ReadalongBookController book)
    {
        var page = open.AddPage("Snacks");
        var picture = AddPicture(page, "teeth/kitchen");
        // Added before the table, so that the table lies over him. SnackTaster dresses him, which
        // Stand does for the other figures.
        picture.Child("Behind the Table").At(Anchor.Top).Sized(600, 364).Child("Kelto")
            .With(new SnackTaster { Who = "KeltoDressing", Height = 560, Clothes = Nightwear });
        picture.Child("Table").At(Anchor.Bottom, 0, 110).Picture("teeth/table");

        Button Snack(string name, float x, float y)
        {
            // One name serves for the object and for its picture, so a new snack needs a picture
            // of just that name in teeth/snack.
            var snack = picture.Child(name).At(x, y).Picture("teeth/snack/" + name).With<ContactShadow>(it => it.IsFlat = true);
            AddGlitter(snack);
            return MakeHandy(snack);
        }

        // The snacks lie by turns at heights 60 and -180, so that those in one row are at least
        // 550 apart.
        Finish(open, page, 2, book.PrevPage, new BrushingTeethFoodPage
        {
            orange = Snack("orange", -620, 60), banana = Snack("banana", -330, -180), cake = Snack("cake", -40, 60),
            apple = Snack("apple", 250, -180), butter = Snack("butter", 540, 60), carrot = Snack("carrot", 800, -180),
        });
    }

    static void AddBrushes(OpenBook open, ReadalongBookController book, BrushingTeethToothpastePage paste,
        BrushingTeethBrushingPage brushing, Image used)
    {
        var page = open.AddPage("Brushes");
        var picture = AddPicture(page, "teeth/bathroom");
        Stand(picture, "ZorlaDressing", "happy", -600, -230, 1.6f);
        Stand(picture, "KeltoDressing", "happy", 600, -170, 1.8f);
        picture.Child("Table").At(Anchor.Bottom, 0, -80).Picture("teeth/table");

        var cup = picture.Child("Cup").At(0, -160).Sized(420, 420).With<EyeCatcher>();
        List<Button> brushes = [];
        for (var i = 0; i < Brushes.Length; i++)
        {
            // Counted from the middle of the row: four brushes give -1.5, -0.5, 0.5 and 1.5, so
            // they stand at x -126, -42, 42 and 126, turned by 7.5, 2.5, -2.5 and -7.5 like a fan.
            var aside = i - (Brushes.Length - 1) / 2f;
            var brush = cup.Child(Brushes[i]).At(aside * 84, 190).Turned(-5 * aside).Picture("teeth/brush/" + Brushes[i]);
            brushes.Add(MakeHandy(brush));
        }
        // Added after the brushes, so that it lies over their handles and they seem to stand in
        // the cup.
        cup.Child("Front").Stretched().Picture("teeth/cup").With<ContactShadow>();
        // Both toothbrushes and flippyBrushes follow the order of Brushes, so one index means the
        // same brush in either list.
        Finish(open, page, 3, book.PrevPage, new BrushingTeethSelectABrushPage
        {
            cup = cup,
            nextPage = paste,
            brushingPage = brushing,
            middlePageBrush = used,
            toothbrushes = brushes,
            flippyBrushes = [.. Brushes.Select(Lying)],
            stars = AddGlitter(picture),
        });
    }

    static BrushingTeethToothpastePage AddToothpaste(OpenBook open, ReadalongBookController book)
    {
        var page = open.AddPage("Toothpaste");
        var picture = AddPicture(page, "teeth/bathroom");
        Stand(picture, "KeltoDressing", "idle", -420, 24, 1.7f);
        picture.Child("Table").At(Anchor.Bottom, 0, 110).Picture("teeth/table");
        // As large as the brush in Lay, 728 by 196, so that it keeps its size from this page to
        // the next.
        picture.Child("Brush").At(-372, -130).Sized(520 * BrushSize, 140 * BrushSize)
            .With(out Image brush, image => image.Sprite = Lying(Brushes[0])).With<ContactShadow>(it => it.IsFlat = true);
        var tube = picture.Child("Tube").At(400, -14).Sized(744, 336).Figure("ToothpasteTube", "BrushTeeth4_Idle1_Empty")
            .With<EyeCatcher>();
        var controller = new BrushingTeethToothpastePage
        {
            toothBrush = brush, toothPasteButton = MakeHandy(tube), toothPasteAnim = tube.Add<SkeletalAnimationAction>(),
        };
        Finish(open, page, 4, book.PrevPage, controller);
        return controller;
    }

    static BrushingTeethBrushingPage AddBrushing(OpenBook open, ReadalongBookController book)
    {
        var page = open.AddPage("Brushing");
        var picture = AddPicture(page, "teeth/mouth");
        List<SceneObject> pupils = [.. new[] { -324, 324 }.Select(x =>
            picture.Child("Eye").At(x, 384).Child("Pupil").Picture("teeth/pupil"))];
        // Each entry gives a tooth on the right and then its mirror on the left, so seven entries
        // make fourteen stains: first eight of the upper teeth, then six of the lower.
        List<Image> stains = [.. Teeth.SelectMany(tooth => new[] { tooth, tooth with { X = -tooth.X } })
            .Select(tooth => AddTooth(picture, tooth))];
        // They hold the teeth, and lie over their roots.
        picture.Child("Gums").At(0, -92).Picture("teeth/gums");
        var foam = Enumerable.Range(0, FoamBubbles)
            .Select(i => picture.Child($"Foam {i}").At(0, MouthY).Picture("teeth/foam")).ToList();
        picture.Child("Sparkle").At(0, MouthY).Sized(620 * 1.3f, 280 * 1.3f).Figure("ToothSparkle", out var sparkle, "glitter");

        // There are two brushes: this one lies there to be tapped or dragged, the other below is
        // moved in the mouth. The controller gets both.
        var resting = MakeHandy(picture.Child("Resting Brush").At(-380, -222));
        // Small fingers press beside its thin handle, and later begin anywhere in the mouth.
        Lay(resting.Object).Child("Reach").Stretched(-60, -20).Touchable();
        // The area that feels the finger is an object of its own and the brush only a child in it,
        // so the picture can be turned without turning the area.
        var moving = picture.Child("Brush").At(0, MouthY).Sized(1100, 640).Touchable().With<EventTrigger>();
        Lay(moving.Child("Picture")).Turned(17.4f);
        moving.AnswersWhereTapped("games/pop", Burst.Touch);
        // Alpha 0 hides them at first. They lie over the brush, so they must let touches through,
        // or they would catch its strokes.
        picture.Child("Arrows").At(0, MouthY).Picture("teeth/arrows")
            .With(out CanvasGroup arrows, arrows => (arrows.Alpha, arrows.BlocksTouch) = (0, false));

        var controller = new BrushingTeethBrushingPage
        {
            toothBrushButton = resting, toothBrushEvent = moving, sparkle = sparkle, bubbles = foam, Stains = stains, Pupils = pupils,
            tutorialArrowsGroup = arrows,
        };
        Finish(open, page, 5, book.PrevPage, controller);
        return controller;
    }

    /// <returns>What is yellow on it.</returns>
    static Image AddTooth(SceneObject picture, (float X, float Y, float Width, float Height) at)
    {
        // The size takes the height without its sign, and the scale takes the signs alone: (52,
        // -214, 102, -126) becomes a tooth of 102 by 126 turned upside down, and its twin at -52
        // is mirrored sideways too. Neither X nor Height may be 0, since the sign of 0 is 0 and
        // would flatten the tooth to nothing.
        var tooth = picture.Child("Tooth").At(at.X, at.Y).Picture("teeth/tooth").Sized(at.Width, MathF.Abs(at.Height));
        tooth.Transform.LocalScale = new(MathF.Sign(at.X), MathF.Sign(at.Height), 1);
        tooth.Child("Stain").Stretched().Picture("teeth/tooth-unbrushed", out var stain);
        return stain;
    }

    /// <returns>The brush that lies on the washbasin.</returns>
    static Image AddLaughter(OpenBook open, ReadalongBookController book)
    {
        var page = open.AddPage("Laughter");
        var picture = AddPicture(page, "teeth/bathroom");
        picture.Child("Brush").At(690, 22).Sized(234, 63).With(out Image used, image => image.Sprite = Lying(Brushes[0]));
        var controller = new LifeskillsReadalongPage();
        // So near that one sees their teeth.
        foreach (var (who, x, ground, size, smile) in
            new[] { ("ZorlaDressing", 390f, -530f, 3.2f, -32f), ("KeltoDressing", -390f, -490f, 3.4f, -88f) })
        {
            // The height of the smile is given apart from ground and size, so whoever moves or
            // scales a figure must move its sparkle too.
            var figure = Stand(picture, who, "grin", x, ground, size);
            figure.Object.With(new BookFigure { Figure = figure, Page = controller, Deed = "jump-laugh" });
            picture.Child("Sparkle").At(x, smile).Sized(360, 165).Figure("ToothSparkle", "glitter");
        }
        Finish(open, page, 6, book.PrevPage, controller);
        return used;
    }

    /// <summary>
    /// Pages count from 1 here, to find their lines, but from 0 in the book's controller: the
    /// brushing page is 5 here and pages[4] in the tests. Only the first page gives null for
    /// goBack.
    /// </summary>
    static void Finish(OpenBook open, SceneObject page, int number, Action? goBack, ReadalongPageController controller) =>
        open.Finish(page, controller, BookFolder.LinesOf("teeth", number.ToString()), goBack);

    /// <summary>
    /// The room goes in first and so lies behind all that a page puts into the returned picture.
    /// </summary>
    static SceneObject AddPicture(SceneObject page, string path)
    {
        var picture = page.Child("Picture").Stretched();
        PagePaper.AddScenery(picture.Child("Room"), path);
        return picture;
    }

    static SkeletonGraphic Stand(SceneObject picture, string who, string clip, float x, float ground, float size)
    {
        // Figure has to come first, because the size it leaves is multiplied below. The pivot is
        // then put between the feet, so that x and ground say where the figure stands, and a
        // larger size makes it grow upwards and not into the floor.
        var it = picture.Child(who).Figure(who, out var figure, clip);
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, ground).Sized(it.Transform.Width * size, it.Transform.Height * size);
        foreach (var garment in Nightwear)
            figure.Skeleton!.PutOn(garment);
        return figure;
    }

    /// <summary>What has done its part stays as bright as before.</summary>
    static Button MakeButton(SceneObject it) => it.Touchable().Add<Button>(button => button.PalesWhenOff = false);

    /// <summary>Some tap what they want to take, others drag it along.</summary>
    static Button MakeHandy(SceneObject it)
    {
        var button = MakeButton(it);
        it.With<EventTrigger>(trigger => trigger.On(PointerKind.BeginDrag, _ =>
        {
            // The click comes from code here, so the button is asked first; a thing that is
            // switched off shall not be taken by dragging either.
            if (button.Reacts)
                button.Click();
        }));
        return button;
    }

    /// <summary>
    /// Made switched off, so that nothing glitters before whoever holds the particles turns them
    /// on.
    /// </summary>
    static Particles AddGlitter(SceneObject it) => it.Child("Glitter").Emits(Glitter).Off().Get<Particles>()!;

    static Sprite? Lying(string brush) => Resources.Sprite($"teeth/brush/{brush}-side");

    /// <summary>A lying brush with toothpaste, which turns around its bristles.</summary>
    static SceneObject Lay(SceneObject it)
    {
        // Works on an object with or without an image. White leaves the picture in its own
        // colours, whatever colour the image had before.
        var picture = it.GetOrAdd<Image>();
        (picture.Sprite, picture.Colour) = (Lying(Brushes[0]), Colour.White);
        // On a brush of 728 by 196 this point lies about 597 from the left and 137 from the
        // bottom. The toothpaste has a pivot of its own, at its right end.
        it.Transform.Pivot = new(0.82f, 0.7f);
        it.Sized(520 * BrushSize, 140 * BrushSize).Child("Toothpaste").At(Anchor.TopRight, -16, 8).Picture("teeth/paste")
            .Scaled(1.25f).Transform.Pivot = new(1, 0.5f);
        // The brush and not the toothpaste made last, so that callers can go on to turn it or add
        // to it.
        return it;
    }
}
