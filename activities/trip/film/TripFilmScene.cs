/*
 * Builds the film town's objects and wires them together before play begins. Build makes the sound
 * bank and tutorial first, since the travellers and the controller take them, then the set, bin,
 * tray and clapper, and hands these to a HollywoodGameController. A sticker exists twice, as a
 * picture in the tray and as a switched-off copy under the set, and InTray ties the two together.
 * The tray's transition is shared: the controller moves it as the game opens and closes,
 * HideShowOnDragController swaps it with the bin while a sticker is carried.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.Film;

/// <summary>The film town: a set with its props, a tray of stickers below it, and Quenby, who makes the films.</summary>
public static class TripFilmScene
{
    /// <summary>
    /// Also the key under which the map ticks this place off: Enjoy stores it, and UpdateMap looks
    /// it up in OtherPlaces, which must therefore know it.
    /// </summary>
    public const string Name = "TripFilm";

    const float Ground = -300;
    const float TrayHeight = 210;

    /// <summary>Also in the tallest window.</summary>
    const float OutOfSight = 600;

    /// <summary>So much of the screen belongs to the bin while something is carried.</summary>
    const float BinHeight = 230;

    /// <summary>In the order of the tray.</summary>
    static readonly string[] Stickers =
    [
        "dinosaur", "zorla", "castle", "rocket", "lion", "rainbow", "vinka", "fire-truck", "moon", "robot",
        "kelto", "ship", "octopus", "campfire", "gribble", "horse", "balloon", "owl", "snowman", "tree",
    ];

    public static void Build(SceneObject root)
    {
        var sounds = root.Child("Sounds");
        var bank = sounds.Add(new HollywoodSoundBank(sounds));
        var tutorial = Tutorial.AddTo(root);

        var view = root.Child("Film Town").With<Canvas>();
        view.Child("Town").Picture("trip/film/background").AnswersWhereTapped("games/pop", Burst.Touch);
        // What stands on the set lies before or behind a sticker, as that is put.
        var set = view.Child("Set").Stretched().With<EyeCatcher>();
        // The negative x mirrors the spotlight. Prop has put the pivot at the middle of its foot,
        // so it turns over about x = 560 and stays where it stands.
        Prop(set, "spotlight", 560, Ground + 10, 0.95f).Transform.LocalScale = new(-0.95f, 0.95f, 1);
        Prop(set, "chair", -610, Ground + 10, 0.8f);
        Prop(set, "camera", -400, Ground - 60, 0.62f);
        var quenby = view.Traveller("Quenby", 1240, Ground, bank);
        var zorla = view.Traveller("Zorla", -1240, Ground, bank);
        // They wait at -1240, -1360 and -1480. In the outro the first two are given a Start on the
        // right; the third has none and walks in from -1480.
        var audience = new[] { "Kelto", "Odrey", "Bramwick" }
            .Select((who, i) => view.Traveller(who, -1240 - i * 120, Ground, bank)).ToArray();

        // Comes before the tray, because each sticker needs the zone to know whether it was
        // dropped there.
        var bin = Bin(view, out var zone);
        var tray = Tray(view, set, zone, out var stickers);
        var held = view.Child("Held").Stretched();
        foreach (var sticker in stickers)
            sticker.imageInScene.Drag.Above = held;
        var clapper = view.Child("Clapper").At(Anchor.TopRight, -36, -36).Picture("trip/film/action");

        // places must hold at least EnoughStickers entries: NextMove takes the number of stickers
        // out as its index, 0 to 2, and turns to the clapper at three.
        var game = new HollywoodGameController
        {
            intros =
            [
                Walk(view, 0.3f, new(quenby, new(846, Ground), 2.4f, "wave") { TweenCurve = Ease.OutSine },
                    new(zorla, new(-850, Ground), 2.4f, "happy") { GoToAnimationName = "skip" }),
            ],
            outro = Walk(view, 0.8f,
                new(audience[0], new(430, Ground - 200), 2.4f, "happy")
                { Start = new(1240, Ground - 230), GoToAnimationName = "skip" },
                new(audience[1], new(640, Ground - 230), 2.8f, "happy") { Start = new(1400, Ground - 230) },
                new(audience[2], new(-610, Ground - 230), 2.6f, "happy")),
            stampContainerTransition = tray,
            topMenuTranistion = SlidesIn(clapper, 1),
            tray = view.Add(new HideShowOnDragController { transformToShow = bin, transformToHide = tray }),
            blocker = view.Child("Blocker").Stretched().AnswersWhereTapped("games/pop", Burst.Touch),
            places = [set.Child("Place").At(-170, -165), set.Child("Place").At(260, -150), set.Child("Place").At(50, -100)],
            stickers = stickers,
            clapper = clapper,
            mapButton = MapButton.AddTo(root),
            tutorial = tutorial,
        };
        (game.outro.currentScene, game.outro.hideCurrentSceneOnComplete) = (game.blocker, true);
        // The last walker arrives after 0.8 + 2.8 = 3.6 s; with these eight seconds the film ends
        // at 11.6 s, and the blocker goes.
        game.outro.delayAfterAnimation = 8;
        game.intros[0].useIntroVo = true;
        // StartOutro does nothing unless the tray is open, so a tap during the intro or a second
        // one shoots no film.
        clapper.OnTap(game.StartOutro, "app/sfxUIConfirm1");
        root.Child("Game").With(game);
    }

    static SceneObject Prop(SceneObject view, string name, float x, float ground, float size)
    {
        var it = view.Child(name).Scaled(size).Picture("trip/film/" + name).With<ContactShadow>().Touchable()
            .With<RotateOnMouseEnter>();
        it.Transform.Pivot = new(0.5f, 0);
        return it.At(x, ground);
    }

    /// <summary>
    /// Needs at least one person: the walk's length is the Max of their times, which throws on an
    /// empty list.
    /// </summary>
    static IntroControlller Walk(SceneObject view, float delay, params IntroControlller.IntroObject[] people) =>
        view.Add(new IntroControlller { introObjects = people, introDelayBeforeStart = delay });

    static Transition Bin(SceneObject view, out SceneObject zone)
    {
        // Reaches from 600 below the foot to 230 above it (-600 + 830), so a drop below the stage
        // in a tall window counts too. It is apart from the bin's picture and does not slide with
        // it.
        zone = view.Child("Foot of the Window").At(Anchor.Bottom, 0, -OutOfSight).Sized(4096, OutOfSight + BinHeight);
        return SlidesIn(view.Child("Bin").At(Anchor.Bottom, 0, 12).Picture("trip/film/bin"), -1);
    }

    static Transition Tray(SceneObject view, SceneObject set, SceneObject bin, out Sticker[] stickers)
    {
        const float Cell = 190;
        var tray = view.Child("Tray").At(Anchor.Bottom).Sized(1880, TrayHeight);
        tray.Child("Shadow").Stretched().At(0, 8).Plain("#3a2b3326", 48);
        tray.Child("Board").Stretched().Plain("#fffaf0", 48).Touchable();
        var strip = tray.Child("Strip").At(Anchor.Top, 0, -8).Sized(1860, TrayHeight - 12)
            .AnswersWhereTapped("games/pop", Burst.Touch).With<Mask>(mask => mask.CornerRadius = 40);
        // One sticker takes 190 + 24 = 214 units, so all twenty need 20 × 214 - 24 = 4256, while
        // the strip shows 1860; the mask hides the rest and the scroller brings it in.
        var content = strip.Child("Stickers").At(Anchor.Left).Sized(1860, TrayHeight - 12)
            .With(out Grid grid, it => (it.Cell, it.Spacing, it.ByColumns, it.Alignment) =
                (new(Cell, TrayHeight - 24), new(24, 0), true, Anchor.Left));
        stickers = [.. Stickers.Select(name => InTray(content, name, set, bin))];
        strip.With(new InfinityScrollerHorizontal { grid = grid, deceleration = 900 });
        return SlidesIn(tray, -1);
    }

    static Sticker InTray(SceneObject content, string name, SceneObject set, SceneObject bin)
    {
        var entry = content.Child(name);
        entry.Child("Picture").Stretched(6).Picture("trip/film/sticker/" + name, out var picture, it => it.KeepsRatio = true)
            .Touchable();
        // Has to start switched off: Sticker.IsOut reads just that, and a copy left on would count
        // as placed and could not be pulled out.
        var copy = set.Child("Sticker").Picture("trip/film/sticker/" + name).With<ContactShadow>(it => it.IsFlat = true)
            .Touchable().With(out DragOnto drag).Off();
        var placed = copy.Add(new DragAndDroppable { Drag = drag, Bin = bin });
        return entry.Add(new Sticker { imageInMenu = picture, imageInScene = placed, sceneParent = set });
    }

    /// <param name="side">From above with 1, from below with -1.</param>
    static Transition SlidesIn(SceneObject it, int side) => it.Add(new CardTransition
    {
        target = it, concealPositionOffset = new(0, side * OutOfSight, 0), transitionTime = 0.25f, easing = Ease.OutCubic,
    });
}
