/*
 * Checks what the engine puts on the screen by reading back pixels, and what it spares itself from
 * drawing. A typical test builds a scene in Load, advances it with Game.Step, and takes a frame
 * through Frame or Middle, which pass Game.Draw an off-screen surface. The result is held against
 * known colours at chosen spots, or against Drawing.Render, which pictures the same view in a new
 * texture. Two small graphics that paint nothing, Counted and Wheel, stand in where the question
 * is whether drawing happens at all. A few tests leave the screen aside and examine textures,
 * their files or the camera's arithmetic.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine.Tests;

/// <summary>What the screen shows, pixel by pixel.</summary>
public class DrawingTests : GameTest
{
    /// <summary>
    /// The canvases in these scenes measure 2048 by 1152 units, so 12.8 units make one pixel both
    /// ways. The expected positions and counts below rest on this size: a thing 1000 units wide,
    /// for example, covers about 78 pixels.
    /// </summary>
    const int Width = 160, Height = 90;

    /// <summary>
    /// Builds a sprite of one opaque colour by writing the four bytes of each pixel, red first and
    /// alpha last. It is not the Plain that is called on scene objects, which takes a colour as
    /// text and needs no texture of its own here.
    /// </summary>
    static Sprite Plain(byte red, byte green, byte blue)
    {
        // Eight by eight pixels make 256 bytes, so the loop below runs 64 times in steps of four.
        var texture = Texture.Create(8, 8);
        for (var i = 0; i < texture.Pixels.Length; i += 4)
            (texture.Pixels[i], texture.Pixels[i + 1], texture.Pixels[i + 2], texture.Pixels[i + 3]) = (red, green, blue, 255);
        // Apply follows the last write, since bytes set in Pixels are handed over to the texture
        // by this call.
        texture.Apply();
        return new(texture);
    }

    /// <summary>
    /// The byte order is fixed to RGBA so that results do not hang on the platform's own preferred
    /// order.
    /// </summary>
    static SKSurface NewScreen() => SKSurface.Create(new SKImageInfo(Width, Height, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>
    /// Takes a frame on a surface that has never been drawn on. Nothing from an earlier frame can
    /// help here, so Game.Draw has to deliver the complete picture, even if it redraws only some of
    /// it inside.
    /// </summary>
    static SKColor[] Frame()
    {
        using var screen = NewScreen();
        return Frame(screen);
    }

    /// <summary>
    /// Draws on a surface the caller owns and may use again, which is what the tests with
    /// CanvasKeepsPicture need. The colours come back row by row from the top, so the pixel at x, y
    /// has the index y * Width + x.
    /// </summary>
    static SKColor[] Frame(SKSurface screen)
    {
        Game.Draw(screen.Canvas, Width, Height);
        using var bitmap = SKBitmap.FromImage(screen.Snapshot());
        return bitmap.Pixels;
    }

    /// <summary>
    /// Draws a whole new frame for one pixel: 45 * 160 + 80 = 7280. Two calls are therefore two
    /// frames, which matters where drawing itself moves some state on.
    /// </summary>
    static SKColor Middle() => Frame()[Height / 2 * Width + Width / 2];

    /// <summary>
    /// The text names the case in a failure message, and the action gets the board of the test
    /// below, with Sky, Hill, Tree under Hill, and Ball. An action must find its things by these
    /// names, as a missing one gives null and fails before anything is compared.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Changes => new()
    {
        { "colour", board => board.FindBelow("Hill")!.Get<Image>()!.Colour = "#ff0000" },
        { "place", board => board.FindBelow("Hill")!.At(300, 40) },
        { "size about the middle", board => board.FindBelow("Hill")!.Sized(400, 400) },
        { "pixels", board =>
        {
            var texture = board.FindBelow("Sky")!.Get<Image>()!.Sprite!.Texture;
            texture.Pixels.Fill(90);
            texture.Apply();
        } },
        { "painting",
            board => board.FindBelow("Sky")!.Get<Image>()!.Sprite!.Texture.Paint(canvas => canvas.Clear(SKColors.Pink)) },
        { "switched off", board => board.FindBelow("Hill")!.SetActive(false) },
        { "destroyed", board => board.FindBelow("Sky")!.Destroy() },
        { "texture destroyed", board => board.FindBelow("Sky")!.Get<Image>()!.Sprite!.Texture.Destroy() },
        { "something new in between", board => board.Child("Cloud").Sized(500, 500).Plain("#090909").SiblingIndex = 1 },
        { "faded group", board => board.GetOrAdd<CanvasGroup>().Alpha = 0.5f },
        { "masked", board => board.FindBelow("Sky")!.Sized(300, 300).Add<Mask>() },
        { "camera", _ => Camera.Main.Transform.Position = new(1, 1, 0) },
        { "background", _ => Camera.Main.Background = "#123456" },
    };

    /// <summary>
    /// First lets a scene stand still except for one ball, so that whatever is kept between frames
    /// has had time to settle. Then it makes a single change and demands that the very next frame
    /// equals a picture made from nothing, pixel for pixel.
    /// </summary>
    [Theory]
    [MemberData(nameof(Changes))]
    public void AChangeShowsAtOnceAfterALongStillTime(string what, Action<SceneObject> change)
    {
        SceneObject board = null!;
        Load(root =>
        {
            board = root.Child("Board").With<Canvas>();
            board.Child("Sky").Stretched().With<Image>(it => it.Sprite = Plain(100, 180, 240));
            board.Child("Hill").At(0, -300).Sized(900, 700).With<Image>(it => it.Sprite = Plain(60, 160, 60))
                .Child("Tree").Sized(200, 200).Plain("#204010");
            board.Child("Ball").Sized(100, 100).Plain("#ffffff");
        });
        // Only Ball moves in these 40 frames, one unit at a time, so frames keep being drawn while
        // Sky, Hill and Tree stay untouched.
        for (var i = 0; i < 40; i++)
        {
            board.FindBelow("Ball")!.At(i, 0);
            Game.Step();
            Frame();
        }

        change(board);
        Game.Step();
        // This has to be asked before the frame is taken, because it is about the change still
        // waiting to be shown.
        Assert.True(Game.NeedsDrawing, what);
        // A picture of the same view into a texture keeps nothing from before.
        var fresh = Texture.Create(Width, Height);
        // Both pictures are taken after the same step, with none in between, so they show the same
        // state and may be compared exactly.
        Drawing.Render(Camera.Main, fresh);
        var frame = Frame();
        using var expected = SKBitmap.Decode(fresh.ToPng());
        Assert.Equal(expected.Pixels, frame);
    }

    /// <summary>
    /// The action gets Black, the inner of two objects of full screen size, and reaches the outer
    /// one, Curtain, as its Parent. Apart from the first, the cases let some of Sky show: a height
    /// of 1100 leaves 26 units above and below, about two pixels each.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> Covers => new()
    {
        { "whole", _ => { } },
        { "short of an edge", cover => cover.Sized(2048, 1100) },
        { "tilted", cover => cover.Transform.LocalAngle = 3 },
        { "with round corners", cover => cover.Get<Image>()!.CornerRadius = 200 },
        { "half filled", cover => (cover.Get<Image>()!.Fill, cover.Get<Image>()!.FillAmount) = (FillWay.Horizontal, 0.5f) },
        { "thin", cover => cover.Get<Image>()!.Alpha = 0.5f },
        { "in a faded group", cover => cover.Parent!.Add<CanvasGroup>().Alpha = 0.5f },
        { "masked", cover => cover.Parent!.Sized(900, 900).Add<Mask>() },
    };

    /// <summary>What lies below something that covers everything is not drawn, and only that.</summary>
    [Theory]
    [MemberData(nameof(Covers))]
    public void NothingIsMissingBesideACover(string how, Action<SceneObject> change)
    {
        // Curtain draws nothing itself and only carries the group or the mask that some cases add.
        // If Black were still taken for a complete cover in such a case, Sky would be left out and
        // the comparison below would fail.
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Sky").Stretched().With<Image>(it => it.Sprite = Plain(100, 180, 240));
            change(board.Child("Curtain").Sized(2048, 1152).Child("Black").Sized(2048, 1152).Plain("#000000"));
        });
        var whole = Texture.Create(Width, Height);
        Drawing.Render(Camera.Main, whole);
        using var expected = SKBitmap.Decode(whole.ToPng());
        Assert.True(expected.Pixels.SequenceEqual(Frame()), how);
    }

    /// <summary>
    /// Plays 150 frames of random changes over many kinds of graphics and compares each frame with
    /// a new picture. With true, one surface serves for the whole run and keeps its pixels between
    /// frames; with false, each frame gets a new surface.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void HoweverThingsChangeEachFrameIsComplete(bool canvasKeepsPicture)
    {
        using var screen = NewScreen();
        Drawing.CanvasKeepsPicture = canvasKeepsPicture;
        var things = new List<SceneObject>();
        // Page shows this paper, and the paper is also painted on during the run, so changes of
        // pixels mix with changes of place, order and size.
        var paper = Texture.Paper(300, 200);
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Sky").Stretched().With<Image>(it => it.Sprite = Plain(100, 180, 240));
            // Page joins the things that may be changed, but Sky does not. Sky thus remains the
            // lowest child, and index 1 is the place just above it.
            things.Add(board.Child("Page").Sized(900, 700).With<Image>(it => it.Sprite = new(paper)));
            for (var i = 0; i < 24; i++)
            {
                // Six columns and four rows: number 8 has column 2 and row 1, and so stands at
                // (-150, -150). The column also chooses the kind of graphic, which gives four of
                // each kind.
                var thing = board.Child($"Thing {i}").At(i % 6 * 300 - 750, i / 6 * 250 - 400).Sized(200, 160);
                _ = (i % 6) switch
                {
                    0 => thing.Plain("#e8663f", cornerRadius: 40),
                    1 => thing.Label("Hello", 90, "#3a2b33"),
                    2 => thing.With<Mask>().Child("Inside").Sized(300, 90).Plain("#35b6a6"),
                    3 => thing.With<Polyline>(it => it.Set(new(-90, -60), new(0, 70), new(90, -60))),
                    4 => thing.With<CanvasGroup>().Child("Faded").Sized(150, 150)
                        .With<Image>(it => it.Sprite = Plain(250, 200, 60)),
                    _ => thing.With<Image>(it => (it.Sprite, it.Shadow) = (Plain(120, 90, 200), new(30, -30))),
                };
                // The outer object is kept, not the child that some kinds have. Moving or hiding
                // it must therefore carry the masked or faded child along.
                things.Add(thing);
            }
        });

        // The fixed seed makes the run repeatable, so a frame number in a failure message leads to
        // the same frame next time. Adding or removing a call to chance shifts all that follows
        // it.
        var chance = new Random(3);
        for (var frame = 0; frame < 150; frame++)
        {
            // Mostly one thing a frame, at times none, and now and then many at once.
            for (var changes = frame % 40 == 39 ? 30 : chance.Next(3); changes > 0; changes--)
            {
                var thing = things[chance.Next(things.Count)];
                switch (chance.Next(10))
                {
                    case 0: thing.At(chance.Next(-900, 900), chance.Next(-500, 500)); break;
                    case 1: thing.Turned(chance.Next(360)); break;
                    case 2: thing.Scaled(0.5f + chance.NextSingle()); break;
                    case 3: thing.MoveToFront(); break;
                    case 4: thing.SetActive(!thing.ActiveSelf); break;
                    case 5: thing.Sized(chance.Next(50, 400), chance.Next(50, 400)); break;
                    case 6 or 7:
                        // The corner is at most (279, 179), so a spot of 20 by 20 ends at (299,
                        // 199) and stays within the paper of 300 by 200.
                        var spot = SKRect.Create(chance.Next(280), chance.Next(180), 20, 20);
                        // The upper eight bits are the alpha in SKColor, so the mask makes any
                        // random number an opaque colour.
                        var colour = new SKColor((uint)chance.Next() | 0xff000000);
                        // The spot is passed along as the area that is painted, and the oval keeps
                        // within it. Painting beyond the named area would make the comparison
                        // meaningless.
                        paper.Paint(canvas => canvas.DrawOval(spot, new SKPaint { Color = colour }), spot);
                        break;
                    case 8: thing.GetOrAdd<CanvasGroup>().Alpha = chance.NextSingle(); break;
                    default: thing.SiblingIndex = 1; break;
                }
            }
            Game.Step();
            var drawn = canvasKeepsPicture ? Frame(screen) : Frame();
            var fresh = Texture.Create(Width, Height);
            Drawing.Render(Camera.Main, fresh);
            using var expected = SKBitmap.Decode(fresh.ToPng());
            // Counts the differing pixels rather than stopping at the first, so that the message
            // tells a stray dot from a missing object. Small differences at smooth edges are let
            // through by IsNearly.
            var wrong = drawn.Zip(expected.Pixels).Count(pair => !IsNearly(pair.First, pair.Second));
            Assert.True(wrong == 0, $"{wrong} pixels of frame {frame} are not as they should be.");
        }
    }

    /// <summary>
    /// A graphic that leaves no mark and only counts how often it is asked to draw. Tests set the
    /// count to zero after the first frames, since those have to draw it at least once.
    /// </summary>
    sealed class Counted : Graphic
    {
        public int Drawings;

        /// <summary>
        /// Changes is the member inherited from Graphic. The static Changes of the enclosing class
        /// is hidden by it here, and would not fit the type either.
        /// </summary>
        protected override long? Looks => Changes;

        protected override SKRect? Reach => Area;

        protected override void Draw(SKCanvas canvas, in Brush brush) => Drawings++;
    }

    /// <summary>
    /// The actions touch only things on the left, while the counted graphics of the test below
    /// begin at x = -50. The painted corner is 10 by 10 pixels of a paper shown ten times as large,
    /// so it ends at x = -850.
    /// </summary>
    public static TheoryData<string, Action<SceneObject>> SmallChanges => new()
    {
        { "a group comes to the front", board => board.FindBelow("Piece")!.MoveToFront() },
        { "two change places while others move", board =>
        {
            board.FindBelow("Piece")!.MoveToFront();
            board.FindBelow("Ball")!.MoveToBack();
            board.FindBelow("Cloud")!.At(-810, 0);
        } },
        { "something comes while something else goes", board =>
        {
            board.FindBelow("Ball")!.Destroy();
            board.Child("New").At(-700, 300).Sized(100, 100).Plain("#ffffff").SiblingIndex = 1;
        } },
        { "painting", board => board.FindBelow("Page")!.Get<Image>()!.Sprite!.Texture.Paint(_ => { }, SKRect.Create(10, 10)) },
    };

    /// <summary>
    /// Shows that a change in one place spares the graphics in another, even when the order of
    /// siblings shifts around them. The pixels do not matter here, only the counts.
    /// </summary>
    [Theory]
    [MemberData(nameof(SmallChanges))]
    public void WhatStaysAsItWasIsNotDrawnAgain(string what, Action<SceneObject> change)
    {
        var far = new List<Counted>();
        SceneObject board = null!;
        Load(root =>
        {
            board = root.Child("Board").With<Canvas>();
            board.Child("Page").Sized(1900, 1000).With<Image>(it => it.Sprite = new(Texture.Paper(190, 100)));
            board.Child("Piece").At(-700, 0).Sized(100, 100).Plain("#ff0000").Child("Label").Sized(50, 50).Plain("#ffff00");
            // Twenty overlapping graphics from x = -50 to x = 810, between Piece and Ball in the
            // order. Moving Piece to the front or adding something at index 1 thus changes their
            // positions among the siblings without changing them.
            for (var i = 0; i < 20; i++)
                board.Child($"Far {i}").At(i * 40, 200).Sized(100, 100).With<Counted>(far.Add);
            board.Child("Ball").At(-700, -300).Sized(100, 100).Plain("#00ff00");
            board.Child("Cloud").At(-800, 0).Sized(100, 100).Plain("#0000ff");
        });
        // Cloud moves in these frames so that they are really drawn, and the counted graphics have
        // their first drawings behind them before the counts are reset.
        for (var i = 0; i < 5; i++)
        {
            board.FindBelow("Cloud")!.At(-800 + i, 0);
            Game.Step();
            Frame();
        }
        far.ForEach(it => it.Drawings = 0);

        change(board);
        Game.Step();
        Frame();
        Assert.True(far.TrueForAll(it => it.Drawings == 0), what);
    }

    /// <summary>
    /// Sixteen particles start along a slanted line with two counted graphics beside it. One
    /// rectangle around all the particles would take in both graphics, so the count stays at zero
    /// only if the moved areas are handled apart.
    /// </summary>
    [Fact]
    public void AFewThatFlyFarApartAreDrawnEachForItself()
    {
        var between = new List<Counted>();
        Fly(new() { Burst = 16, Life = (9, 9), Speed = (200, 200), Spread = 0, Size = (60, 60) }, board =>
        {
            // They fly on a line from one corner to the other.
            board.Child("Left").At(-300, 200).Sized(200, 200).With<Counted>(between.Add);
            board.Child("Right").At(300, -200).Sized(200, 200).With<Counted>(between.Add);
        });
        for (var i = 0; i < 4; i++)
        {
            Game.Step();
            Frame();
        }
        between.ForEach(it => it.Drawings = 0);

        for (var i = 0; i < 8; i++)
        {
            Game.Step();
            var drawn = Frame();
            var fresh = Texture.Create(Width, Height);
            // The counted graphics are left out of this picture, or taking it would raise the very
            // counts that are checked at the end. They paint nothing, so the pixels are the same
            // without them.
            Drawing.Render(Camera.Main, fresh, [.. between.Select(it => it.Object)]);
            using var expected = SKBitmap.Decode(fresh.ToPng());
            Assert.All(drawn.Zip(expected.Pixels), pair => Assert.True(IsNearly(pair.First, pair.Second)));
            // Makes sure that particles are in sight, as two empty pictures would match as well.
            Assert.Contains(drawn, pixel => pixel.Red > 200);
        }
        Assert.All(between, it => Assert.Equal(0, it.Drawings));
    }

    /// <summary>
    /// Follows one fast particle. If an earlier place were not cleaned, its square would be counted
    /// together with the new one.
    /// </summary>
    [Fact]
    public void WhatFliesOnLeavesNothingBehind()
    {
        Fly(new() { Burst = 1, Life = (9, 9), Speed = (6000, 6000), Spread = 0, Size = (200, 200) }, _ => { });
        for (var i = 0; i < 5; i++)
        {
            Game.Step();
            var drawn = Frame();
            // A square with a side of 200 units, of which 2048 go into the width.
            Assert.InRange(drawn.Count(pixel => pixel.Red > 40), 200, 270);
        }
    }

    /// <summary>
    /// Loads a board with whatever the caller builds and, above it, an emitter 1600 units wide that
    /// is turned by 28 degrees. The line it makes spans about 1410 by 750 units. The Picture of the
    /// given look is replaced by a white one made here.
    /// </summary>
    static void Fly(ParticleLook look, Action<SceneObject> build)
    {
        // The look names its picture without the extension, so the path is kept bare and ".png" is
        // added only for the file itself. The random part keeps tests that run at the same time
        // from sharing a file.
        var dot = Path.Combine(Path.GetTempPath(), $"dot-{Guid.NewGuid():N}");
        var white = Texture.Create(8, 4);
        white.Paint(canvas => canvas.Clear(SKColors.White));
        File.WriteAllBytes(dot + ".png", white.ToPng());
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            build(board);
            board.Child("Flies").Sized(1600, 0).Turned(28).Emits(look with { Picture = dot });
        });
        // The file goes once Load has returned, so the picture must have been read by then.
        File.Delete(dot + ".png");
    }

    // Smooth edges come out a little different when only a part is drawn.
    static bool IsNearly(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) < 130;

    /// <summary>
    /// Reports movement whenever it is animated, though it paints nothing. Placed in a group with
    /// an alpha of zero, it shows whether movement nobody can see still asks for a new frame.
    /// </summary>
    sealed class Wheel : Graphic
    {
        protected override void Draw(SKCanvas canvas, in Brush brush) { }

        protected override void OnAnimate(float seconds) => ShowMovement();
    }

    /// <summary>
    /// Gathers things that could ask for drawing without need: an animator and particles with
    /// nothing set, a moving wheel in an invisible group, and a second camera with its own target.
    /// After one frame, 30 steps must leave nothing to draw.
    /// </summary>
    [Fact]
    public void NothingIsDrawnWhileNothingChanges()
    {
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Sky").Stretched().Plain("#ffffff").With<Animator>().With<Particles>();
            board.Child("Hidden dialog").With<CanvasGroup>(group => group.Alpha = 0).Child("Wheel").With<Wheel>();
            root.Child("Main").With<Camera>();
            root.Child("Mirror").With<Camera>(camera => camera.Target = Texture.Create(20, 20));
        });
        Steps(3);
        Frame();
        Steps(30);
        Assert.False(Game.NeedsDrawing);
    }

    /// <summary>
    /// Wall has the higher order in the default layer, so Thing wins only through a later layer. A
    /// name that is not in the list is expected to end like Far, with the wall in front.
    /// </summary>
    [Theory]
    [InlineData("Near", "thing")]
    [InlineData("Far", "wall")]
    [InlineData("Unknown", "wall")]
    public void ALayerCountsBeforeTheOrderInIt(string layer, string seen)
    {
        // The list runs from back to front, with the default layer between the other two.
        SortingLayers.Set("Far", SortingLayers.Default, "Near");
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Wall").Sized(300, 300).Plain("#0000ff").Get<Image>()!.SortingOrder = 1;
            board.Child("Thing").Sized(300, 300).Plain("#ff0000").Get<Image>()!.SortingLayer = layer;
        });
        Assert.Equal(seen, Middle().Red > 200 ? "thing" : "wall");
    }

    /// <summary>
    /// The group is put together first and faded as one. Faded singly, the red Driver would shine
    /// through the blue Door with about 255 / 4 = 64.
    /// </summary>
    [Fact]
    public void WhatFadesTogetherDoesNotShineThroughEachOther()
    {
        Load(root => root.Child("Board").With<Canvas>().Child("Car").With<CanvasGroup>(group => group.Alpha = 0.5f)
            .Child("Driver").Sized(300, 300).Plain("#ff0000")
            .Child("Door").Sized(200, 200).Plain("#0000ff"));
        var seen = Middle();
        Assert.Equal((0, 0), (seen.Red, seen.Green));
        // Half of 255 is 127.5, so rounding may go either way.
        Assert.InRange(seen.Blue, 127, 128);
    }

    /// <summary>
    /// The red part fills columns 25 to 74 and the upper 50 rows, and the rest is transparent. The
    /// shadow has to begin where the red ends, not at the lower edge of the picture.
    /// </summary>
    [Fact]
    public void AThingStandsOnItsShadowWhateverMarginItsPictureHas()
    {
        var drawing = Texture.Create(100, 100);
        drawing.Paint(canvas => canvas.DrawRect(25, 0, 50, 50, new() { Color = SKColors.Red }));
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Ground").Stretched().Plain(Colour.White);
            board.Child("Thing").Sized(1024, 1024)
                .With<Image>(it => (it.Sprite, it.NearGround) = (new(Texture.Decode(drawing.ToPng())!), 1));
        });
        var frame = Frame();
        // Counts from the middle of the screen, with y downwards. The picture is 80 pixels wide,
        // so red reaches from -20 to 20 and ends at y = 0: one pixel lower lies the shadow, while
        // 8 lower or 30 to the left there is bare ground.
        SKColor At(int x, int y) => frame[(Height / 2 + y) * Width + Width / 2 + x];
        Assert.Equal(SKColors.Red, At(0, -2));
        Assert.InRange(At(0, 1).Red, 180, 230);
        Assert.Equal([SKColors.White, SKColors.White], [At(0, 8), At(-30, 1)]);
    }

    /// <summary>It lies level there, and so reaches out of the picture's own rows.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheShadowOfAThingThatTipsOverLeavesNothingBehind(bool onlySways)
    {
        // One surface is used for all angles, so a piece of shadow that is not wiped away stays
        // visible and breaks the exact comparison.
        using var screen = NewScreen();
        Drawing.CanvasKeepsPicture = true;
        SceneObject log = null!;
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Ground").Stretched().With<Image>(it => it.Sprite = Plain(255, 255, 255));
            log = board.Child("Log").Sized(600, 100).With<Image>(it =>
                (it.Sprite, it.NearGround) = (new(Texture.Decode(Plain(200, 0, 0).Texture.ToPng())!), 1));
        });
        // The angles go up, back and up again, so the shadow has to shrink as well as grow between
        // frames.
        foreach (var angle in new[] { 0, 60, 30, 90 })
        {
            if (onlySways)
                log.Transform.Sway = angle;
            else
                log.Turned(angle);
            Game.Step();
            var drawn = Frame(screen);
            var fresh = Texture.Create(Width, Height);
            Drawing.Render(Camera.Main, fresh);
            using var expected = SKBitmap.Decode(fresh.ToPng());
            Assert.Equal(expected.Pixels, drawn);
        }
    }

    /// <summary>
    /// Spoils the prepared copy behind its first 64 bytes and checks that the ground is still
    /// drawn.
    /// </summary>
    [Fact]
    public void ADamagedPictureTakesNothingElseAlong()
    {
        const int Head = 64;
        var folder = Directory.CreateTempSubdirectory("Drawing");
        var file = Path.Combine(folder.FullName, "ball.png");
        var drawing = Texture.Create(100, 100);
        drawing.Paint(canvas => canvas.DrawOval(SKRect.Create(25, 0, 50, 50), new() { Color = SKColors.Red }));
        File.WriteAllBytes(file, drawing.ToPng());
        Texture.Prepare(file);
        // Prepare writes its result beside the picture, under the picture's name with ".ready" and
        // more behind it. Single also fails if there is none or more than one.
        var ready = folder.GetFiles("ball.png.ready*").Single().FullName;
        var whole = File.ReadAllBytes(ready);
        File.WriteAllBytes(ready, [.. whole[..Head], .. Enumerable.Repeat((byte)0x7f, whole.Length - Head)]);
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            board.Child("Ground").Stretched().Plain(Colour.White);
            board.Child("Ball").Sized(500, 500)
                .With<Image>(it => (it.Sprite, it.NearGround) = (new(Texture.FromFile(file)!), 1));
        });
        // The first pixel is the upper left corner, well outside the ball of 500 units, so it
        // tells of the ground alone.
        Assert.Equal(SKColors.White, Frame()[0]);
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// A radius of half the side turns the square window into a circle with a radius of 39 pixels.
    /// </summary>
    [Fact]
    public void AMaskMayHaveRoundCorners()
    {
        Load(root => root.Child("Board").With<Canvas>().Child("Window").Sized(1000, 1000)
            .With<Mask>(mask => mask.CornerRadius = 500)
            .Child("Sky").Sized(2000, 2000).Plain("#0000ff"));
        var frame = Frame();
        // The circle fills the height but for 6 pixels; a corner of its square is black.
        Assert.Equal(new SKColor(0, 0, 255), frame[Height / 2 * Width + Width / 2]);
        // This spot is 32 pixels left of the middle and 33 above it: inside the square, but 46
        // away from the centre and so outside the circle.
        Assert.Equal(new SKColor(0, 0, 0), frame[12 * Width + Width / 2 - 32]);
    }

    /// <summary>
    /// Upper half lies within Left half and Sky within both, so only the upper left quarter may
    /// show. Shapes cut by their opaque pixels, the rest of these textures being left transparent.
    /// </summary>
    [Fact]
    public void ThePicturesOfAllMasksAboveCutTogether()
    {
        static Sprite Half(SKRect part)
        {
            var texture = Texture.Create(100, 100);
            texture.Paint(canvas => canvas.DrawRect(part, new SKPaint { Color = SKColors.White }));
            return new(texture);
        }

        Load(root => root.Child("Board").With<Canvas>()
            .Child("Left half").Sized(1000, 1000).With<Mask>(mask => mask.Shape = Half(SKRect.Create(50, 100)))
            .Child("Upper half").Sized(1000, 1000).With<Mask>(mask => mask.Shape = Half(SKRect.Create(100, 50)))
            .Child("Sky").Stretched().Plain("#0000ff"));
        var frame = Frame();
        // The four spots are 20 pixels from the middle each way, within the 39 that the masks
        // reach, so what is missing there was cut by a shape and not by a window's edge.
        string At(int right, int down) => frame[(Height / 2 + down) * Width + Width / 2 + right].Blue > 200 ? "sky" : "nothing";
        Assert.Equal(("sky", "nothing", "nothing", "nothing"), (At(-20, -20), At(20, -20), At(-20, 20), At(20, 20)));
    }

    /// <summary>
    /// The white square ends at column 300 of 400, which is 75 units right of the middle, while its
    /// picture goes on to 150. The second case lets the white touch the upper edge of the picture.
    /// </summary>
    [Theory]
    [InlineData(101)]
    [InlineData(0)]
    public void ASmallPictureInAMaskLeavesNoStreaksBesideIt(int top)
    {
        var drawing = Texture.Create(400, 400);
        drawing.Paint(canvas => canvas.DrawRect(SKRect.Create(101, top, 199, 300 - top), new SKPaint { Color = SKColors.White }));
        var shape = Texture.Create(8, 8);
        shape.Paint(canvas => canvas.Clear(SKColors.White));
        Load(root => root.Child("Board").With<Canvas>().Child("Window").Sized(1000, 1000)
            .With<Mask>(mask => mask.Shape = new(shape))
            .Child("Square").Sized(300, 300).With<Image>(image => image.Sprite = new(Texture.Decode(drawing.ToPng())!)));
        var frame = Frame();
        // Turns units into whole pixels: 40 gives 3, within the white, and 110 gives 8, beyond the
        // white but still inside the picture and the mask.
        SKColor At(int right) => frame[Height / 2 * Width + Width / 2 + right * Width / 2048];
        Assert.Equal((SKColors.White, SKColors.Black), (At(40), At(110)));
    }

    /// <summary>
    /// Random bytes give colours with low alpha too, which would lose digits if they were
    /// multiplied by it on the way.
    /// </summary>
    [Fact]
    public void PixelsComeBackExactlyAsTheyWereWritten()
    {
        var texture = Texture.Create(16, 16);
        var random = new Random(3);
        random.NextBytes(texture.Pixels);
        // A copy is needed, as Pixels is a view of the texture and would change along with it.
        var written = texture.Pixels.ToArray();
        texture.Apply();
        Assert.Equal(written, texture.Pixels);

        // Also through a file, where nearly transparent colours would suffer most.
        var read = Texture.Decode(texture.ToPng())!;
        Assert.Equal(written, read.Pixels);

        // The first row is the lowest.
        using var file = SKBitmap.Decode(texture.ToPng(), new SKImageInfo(16, 16, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        // Rows in the file run from the top, so the first row of the texture is row 15 there, at
        // byte 15 * 16 * 4 = 960.
        Assert.Equal(written[..4], file.GetPixelSpan().Slice(15 * 16 * 4, 4).ToArray());

        // A handle keeps what it shows when another one is painted over or destroyed.
        var other = texture.Share();
        texture.Paint(canvas => canvas.Clear(SKColors.Red));
        Assert.Equal([255, 0, 0, 255], texture.Pixels[..4].ToArray());
        texture.Destroy();
        Assert.Equal(written, other.Pixels);
    }

    /// <summary>
    /// Shows the same picture decoded directly, from its prepared copy, and after that copy was
    /// damaged, and expects equal frames. The gradient and the smooth edge make differences in
    /// scaling visible.
    /// </summary>
    [Fact]
    public void APreparedPictureLooksTheSameAtAnySizeAndADamagedOneIsMadeAnew()
    {
        var folder = Directory.CreateTempSubdirectory("zorla-pictures-");
        var drawing = Texture.Create(300, 200);
        drawing.Paint(canvas =>
        {
            using var shade = SKShader.CreateLinearGradient(
                new(60, 0), new(260, 0), [SKColors.Red, SKColors.Blue], SKShaderTileMode.Clamp);
            using var paint = new SKPaint { IsAntialias = true, Shader = shade };
            canvas.DrawOval(SKRect.Create(60, 40, 200, 90), paint);
            canvas.DrawRect(SKRect.Create(70, 120, 20, 30), new SKPaint { Color = SKColors.Green });
        });
        // Uses a file of its own for each name, so one run cannot profit from the prepared copy of
        // another.
        SKColor[] Show(string name, bool isPrepared, bool isDamaged)
        {
            var file = Path.Combine(folder.FullName, name + ".png");
            File.WriteAllBytes(file, drawing.ToPng());
            if (isPrepared)
                Texture.Prepare(file);
            var ready = folder.GetFiles(name + ".png.ready*").SingleOrDefault()?.FullName;
            // The sound content is kept before the damage, to compare the renewed file with it
            // later.
            var whole = isDamaged ? File.ReadAllBytes(ready!) : [];
            if (isDamaged)
                File.WriteAllBytes(ready!, [0, 0, 0, 0x7f, .. whole[4..]]);
            Load(root =>
            {
                var board = root.Child("Board").With<Canvas>();
                var x = -700;
                // The four copies stand at x = -400, -100, 200 and 500 and range from 900 by 600
                // units down to 90 by 60, so that both large and strongly reduced sizes are
                // covered.
                foreach (var scale in new[] { 3, 1.3f, 0.6f, 0.3f })
                    board.Child("Whole").At(x += 300, 0).Sized(300 * scale, 200 * scale)
                        .With<Image>(it => it.Sprite = new(Texture.FromFile(file)!));
                board.Child("Part").At(-600, -300).Sized(900, 400)
                    .With<Image>(it => it.Sprite = new(Texture.FromFile(file)!, new(50, 30, 100, 100)));
            });
            // Loading must have written the prepared file anew, byte for byte, and not merely have
            // passed it over.
            if (isDamaged)
                Assert.Equal(whole, File.ReadAllBytes(ready!));
            return Frame();
        }

        var decoded = Show("decoded", isPrepared: false, isDamaged: false);
        // Guards against an empty scene, which would make the two comparisons below succeed
        // without showing anything.
        Assert.True(decoded.Distinct().Count() > 50);
        Assert.Equal(decoded, Show("prepared", isPrepared: true, isDamaged: false));
        Assert.Equal(decoded, Show("damaged", isPrepared: true, isDamaged: true));
        folder.Delete(recursive: true);
    }

    /// <summary>
    /// Rows counts from the top of the paper and Pixels from the bottom. The test writes in both
    /// ways and reads the result through Rows.
    /// </summary>
    [Fact]
    public void APaperGivesBackEachStateThatWasKeptOrSaved()
    {
        var page = Texture.Paper(40, 30);
        var empty = page.Rows.ToArray();
        Assert.All(empty, value => Assert.Equal(255, value));
        page.Paint(canvas => canvas.DrawRect(5, 2, 10, 1, new SKPaint { Color = SKColors.Blue }));
        var painted = page.Rows.ToArray();
        // This handle is taken while the blue line is there, and must keep it although the page is
        // set back to empty before the handle is saved.
        var toSave = page.Share();
        // The line starts in row 2 at column 5, which is byte (2 * 40 + 5) * 4 = 340.
        Assert.Equal([0, 0, 255, 255], painted.AsSpan((2 * 40 + 5) * 4, 4).ToArray());

        page.Paint(_ => empty.CopyTo(page.Rows));
        Assert.Equal(empty, Texture.Decode(page.Share().ToPng())!.Pixels);

        var saved = Texture.Decode(toSave.ToPng())!;
        toSave.Destroy();
        page.Paint(canvas => saved.DrawOn(canvas, 0, 0));
        Assert.Equal(painted, page.Rows);

        // What is written the other way stays on the paper too.
        page.Pixels[..4].Fill(0);
        page.Pixels[3] = 255;
        page.Apply();
        // The first pixel of Pixels belongs to the lowest row, which is row 29 in Rows.
        Assert.Equal([0, 0, 0, 255], page.Rows.Slice(29 * 40 * 4, 4).ToArray());
    }

    /// <summary>
    /// Page is switched on without a step, and the picture must show it nevertheless. Menu is left
    /// out of that picture only: the frame drawn at the end has it in front again.
    /// </summary>
    [Fact]
    public void APictureTakenInMidStepShowsWhatWasJustChangedAndAdvancesNothing()
    {
        SceneObject page = null!, menu = null!;
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            page = board.Child("Page").Stretched().Plain("#ff0000").Off();
            menu = board.Child("Menu").Stretched().Plain("#0000ff");
        });
        var step = Game.StepNumber;
        page.SetActive(true);
        var picture = Texture.Create(64, 36);
        Drawing.Render(Camera.Main, picture, without: [menu]);
        Assert.Equal([255, 0, 0, 255], picture.Pixels[..4].ToArray());
        Assert.Equal(step, Game.StepNumber);
        Assert.Equal(new SKColor(0, 0, 255), Middle());
    }

    [Fact]
    public void ACameraCanKeepItsLastPictureBehindWhatIsStillDrawn()
    {
        SceneObject game = null!;
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>();
            game = board.Child("Game").Stretched().Plain("#ff0000");
            board.Child("Medal").At(Anchor.TopLeft).Sized(400, 400).Plain("#ffff00");
        });
        // Set while Game is still active, so the picture to be kept is one with red in it.
        Camera.Main.KeepsPicture = true;
        game.SetActive(false);
        Assert.Equal(new SKColor(255, 0, 0), Middle());
        Camera.Main.KeepsPicture = false;
        Assert.Equal(new SKColor(0, 0, 0), Middle());
    }

    /// <summary>
    /// Draws the same board in windows of different shapes. Taller ones show more above and below,
    /// down to a shape of 4:3; beyond that, or when the window is too wide, bars fill the rest.
    /// </summary>
    [Fact]
    public void ATallerWindowShowsMoreSkyAndGroundAroundTheSameScreen()
    {
        var taps = "";
        Load(root =>
        {
            var board = root.Child("Board").With<Canvas>(it => it.IsOverlay = true);
            board.Child("Sky").At(Anchor.Top).Sized(2048, 800).Plain("#0000ff").Touchable().OnClick(() => taps += "sky ");
            board.Child("Ground").At(Anchor.Bottom).Sized(2048, 400).With<Image>(image => image.Sprite = Plain(0, 255, 0));
            board.Child("Ball").Sized(100, 100).Plain("#ff0000");
            board.Child("Menu").Stretched().Child("Back").At(Anchor.TopLeft, 10, -10).Sized(200, 200).Plain("#ffffff").Touchable()
                .OnClick(() => taps += "back ");
        });
        // Each call draws with a new window size, and the size drawn last also decides where taps
        // land.
        SKColor[] Shown(int width, int height, params (int X, int Y)[] places)
        {
            using var window = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
            Game.Draw(window.Canvas, width, height);
            using var bitmap = SKBitmap.FromImage(window.Snapshot());
            return [.. places.Select(place => bitmap.GetPixel(place.X, place.Y))];
        }
        SKColor blue = new(0, 0, 255), green = new(0, 255, 0), red = new(255, 0, 0), white = SKColors.White,
            black = SKColors.Black;
        // Laptops have almost the shapes that fit: no line shows at their edges.
        Assert.Equal([blue, blue], Shown(1366, 768, (0, 200), (1365, 200)));
        Assert.Equal([blue, green], Shown(2256, 1504, (1128, 0), (1128, 1503)));

        // Two units make a pixel here, so the usual screen is 576 pixels high with 96 more above
        // and below it. Back hangs from the upper left corner of the window, not of that screen.
        Assert.Equal([blue, green, red, white], Shown(1024, 768, (512, 2), (512, 765), (512, 384), (10, 10)));
        // These heights lie above the usual 1152 units and are reached only in the window of 4:3
        // just drawn, which shows 192 more at the top. The taps must therefore come before the
        // next call of Shown.
        Player.Tap(new Vector2(100, 1300));
        Player.Tap(new Vector2(1000, 1300));
        Assert.Equal("back sky ", taps);

        // Beyond 4:3, and beside the screen, there are bars.
        Assert.Equal([black, blue, white], Shown(1024, 968, (512, 90), (512, 110), (10, 110)));
        Assert.Equal([blue, white, black], Shown(1224, 576, (612, 2), (110, 10), (1200, 560)));
    }

    /// <summary>
    /// A rope at the upper edge is prolonged into the added space while it hangs still, but not in
    /// a frame in which it has moved.
    /// </summary>
    [Fact]
    public void WhatHangsFromTheUpperEdgeGoesOnInATallerWindowButNotWhatFliesPast()
    {
        SceneObject rope = null!;
        Load(root => rope = root.Child("Board").With<Canvas>().Child("Rope").At(Anchor.Top).Sized(100, 300).Plain("#ffffff"));
        SKColor Above()
        {
            using var window = SKSurface.Create(new SKImageInfo(1024, 768, SKColorType.Rgba8888, SKAlphaType.Premul));
            Game.Draw(window.Canvas, 1024, 768);
            using var bitmap = SKBitmap.FromImage(window.Snapshot());
            // Row 40 lies in the 96 rows above the usual screen, so white here means that the rope
            // was prolonged.
            return bitmap.GetPixel(512, 40);
        }
        Assert.Equal(SKColors.White, Above());
        // Two units are enough to count as movement. The first frame afterwards shows no rope up
        // here, and the second shows it again since nothing has moved in between.
        rope.Transform.AnchoredY += 2;
        Assert.Equal(SKColors.Black, Above());
        Assert.Equal(SKColors.White, Above());

        // What is left of a shake after its end.
        rope.Transform.Sway = 1e-6f;
        Assert.Equal(SKColors.White, Above());
    }

    /// <summary>
    /// The eye stands at z = -10, so Near is 10 away, Far 20, and Behind is at its back and must
    /// not appear. Far comes later among the siblings, so Near can cover it only by depth.
    /// </summary>
    [Fact]
    public void ThingsInTheDepthShrinkAndAreCoveredByNearerOnes()
    {
        SceneObject road = null!;
        Load(root =>
        {
            root.Child("Eye").Add<Camera>(it => it.FieldOfView = 60).Transform.LocalPosition = new(0, 0, -10);
            road = root.Child("Road").With<SortingGroup>(it => it.ByDepth = true);
            road.Child("Near").Sized(2, 2).Plain("#ff0000");
            road.Child("Far").Sized(8, 8).Plain("#0000ff").Transform.LocalPosition = new(0, 0, 10);
            road.Child("Behind").Sized(50, 50).Plain("#ffffff").Transform.LocalPosition = new(0, 0, -20);
        });
        Assert.Equal(new SKColor(255, 0, 0), Middle());

        var blue = Frame().Count(pixel => pixel == new SKColor(0, 0, 255));
        // At distance 20, 8 units of height are 8 / (2 * 20 * tan 30) of the view; the nearer one hides 2 / (2 * 10 * tan 30).
        var (far, near) = (8 / (40 * MathF.Tan(MathF.PI / 6)) * Height, 2 / (20 * MathF.Tan(MathF.PI / 6)) * Height);
        // Far is about 31 pixels high and Near 16, which leaves 972 - 243 = 729 blue pixels. The
        // margin of 150 allows for the mixed colours at the edges.
        Assert.InRange(blue, far * far - near * near - 150, far * far - near * near + 150);

        // Now Far is only 5 away and nearer than Near, so the order must turn round.
        road.FindChild("Far")!.Transform.LocalPosition = new(0, 0, -5);
        Assert.Equal(new SKColor(0, 0, 255), Middle());
    }

    [Fact]
    public void ARaisedHorizonLiftsTheDepthButNoInterface()
    {
        SceneObject board = null!;
        Load(root =>
        {
            var camera = root.Child("Eye").Add<Camera>(it => (it.FieldOfView, it.Horizon) = (60, 0.4f));
            camera.Transform.LocalPosition = new(0, 2, -10);
            board = root.Child("Board").With<Canvas>().Child("Button").At(0, 500).Sized(100, 100).Plain("#ff0000");
        });
        var eye = Camera.Main;
        // A point at the height of the eye and very far away lies on the horizon. That is 0.4 of
        // the half view above the middle: 0.5 + 0.4 / 2 = 0.7.
        Assert.Equal(0.7f, eye.ToView(new(0, 2, 1e6f)).Y, 3);
        // The variable holds Button, the last object of the chain. It stays at 500 of 1152 units
        // above the middle, about 0.934, without the lift of the horizon.
        Assert.Equal(0.5f + 500 / 1152f, eye.ToView(board.Transform.Position).Y, 3);
        var place = new Vector3(3, -1, 20);
        // Going to the screen and back at the same depth must undo the lift too, with a little
        // room for rounding.
        Assert.True(Vector3.Distance(place, eye.ToWorld(eye.ToScreen(place), place.Z)) < 0.01f);
    }

    /// <summary>
    /// Tries both ways to the smaller picture: decoding the large file directly, and decoding what
    /// Fit made of it. Both give a third of each side, 1400 by 700.
    /// </summary>
    [Fact]
    public void APictureFarTooLargeForAnyScreenIsShrunkWhileItIsRead()
    {
        using var large = new SKBitmap(4200, 2100);
        large.Erase(SKColors.Red);
        large.Erase(SKColors.Blue, new(2100, 0, 4200, 2100));
        using var file = large.Encode(SKEncodedImageFormat.Png, 100);

        var fitted = Texture.Fit(file.ToArray());
        foreach (var picture in new[] { Texture.Decode(file.AsSpan())!, Texture.Decode(fitted)! })
        {
            Assert.Equal((1400, 700), (picture.Width, picture.Height));
            // The first pixel is the lower left one and the last the upper right one, so red and
            // blue also prove that the sides were not swapped.
            Assert.Equal([255, 0, 0, 255], picture.Pixels[..4].ToArray());
            Assert.Equal([0, 0, 255, 255], picture.Pixels[^4..].ToArray());
        }
        // Bytes that already fit come back as the same array, so repeated calls neither shrink nor
        // encode them again.
        Assert.Same(fitted, Texture.Fit(fitted));
    }
}
