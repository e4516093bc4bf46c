/*
 * Builds the park's whole tree of objects in one pass and wires the parts to each other. Build
 * lays the sky, backdrops and ground chunks first, then sets the rides on the chunks, and then
 * adds the visitors, arrows, hint and guide. The small builders below return the component or
 * object that later steps need, so the order of calls follows who needs whom. The managers share
 * objects rather than copies: one list of rides, one parent for the visitors and one ground strip.
 * After that the park lives by its components and by the handlers hooked up here.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.DinoPark;

/// <summary>A valley of dinosaurs to play with, which goes round without an end, and the family on its pavement.</summary>
public static class DinoParkScene
{
    public const string Name = "DinoPark";

    /// <summary>
    /// Five chunks of this length make a ring of 5120 units. The strip keeps it as its Pitch, by
    /// which the view manager reckons how far to pull a ride towards the middle.
    /// </summary>
    const float ChunkLength = 1024;
    const float BackdropLength = 2048;

    /// <summary>Where the dinosaurs stand on the grass, above the lower edge.</summary>
    const float Grass = 555;

    /// <summary>The pavement lies so low that whoever walks there hides no dinosaur.</summary>
    const float GroundDepth = -92;

    const float VisitorSize = 0.84f;

    /// <summary>How far a press of a button leads.</summary>
    const float ButtonWay = 900;

    /// <summary>Zorla is the first.</summary>
    public static readonly string[] Family = ["Zorla", "Kelto", "Odrey", "Bramwick", "Oldrik"];

    /// <summary>
    /// Spelled as in Family, since Visitor compares the names exactly. Whoever is missing here, as
    /// Zorla and Kelto are, is not marked as grown up.
    /// </summary>
    static readonly string[] GrownUps = ["Odrey", "Bramwick", "Oldrik"];

    static readonly ParticleLook Mud = ParticleLook.Splash with { Colours = ["#8a5f3c", "#a5744a", "#6f4a2d"] };

    /// <summary>
    /// Managers are made first and attached to the park afterwards, so that one can be handed to
    /// the next while the tree is still growing.
    /// </summary>
    public static void Build(SceneObject root)
    {
        // The bank's constructor sets its static Instance, which the mud, the greeter and the
        // guide read later without a check for null.
        root.Child("Sounds").With(it => new DinoParkSoundBank(it));
        var park = root.Child("Park").With<Canvas>();
        park.Child("Sky").Stretched().Picture("map/sky").AnswersWhereTapped("games/pop", Burst.Touch);
        var far = Strip(park, "Far", 2, BackdropLength, 470);
        var trees = Strip(park, "Trees", 2, BackdropLength, 420);
        var ground = Strip(park, "Ground", 5, ChunkLength, GroundDepth);

        foreach (var panel in ground.Panels)
            panel.AnswersWhereTapped("games/pop", Burst.Touch);

        var slide = Slide(ground.Panels[0]);
        // Stands 190 left of the middle, which leaves room for the mud at 270 on the same chunk.
        var blue = Rider(ground.Panels[1], "rider", -190);
        var mud = ground.Panels[1].Child("Mud").At(Anchor.Bottom, 270, Grass - 40).Picture("dinopark/mud").Scaled(0.8f)
            .Touchable();
        var swing = Swing(ground.Panels[2]);
        var greeter = Greeter(ground.Panels[3]);
        var orange = Rider(ground.Panels[4], "rider-orange", 160);
        ground.Panels[4].Child("Egg").At(Anchor.Bottom, -310, Grass).Picture("dinopark/egg").With<ContactShadow>()
            .Touchable().AnswersTap("dinopark/grunt");
        mud.OnClick(() => Splash(mud));

        var people = park.Child("Visitors");
        // The slide must stay first, since the tests take it as number 0. The view manager gets
        // this very list, so a ride added here can be tapped as well as dragged to.
        var rides = new DinoParkDragManager { Attractions = [slide, blue, swing, greeter, orange] };
        // The shares set the depth: when the ground moves 100 units, the trees move 50 and the far
        // hills 20, while the visitors' parent moves the full 100 and stays level with the
        // pavement.
        var background = new InfiniteBackgroundController
        {
            _backgroundPieces = [(far, 0.2f), (trees, 0.5f)],
            _characterParent = people,
        };
        var view = new DinoParkViewManager
        {
            LevelChunks = ground,
            _infiniteBgController = background,
            _attractions = rides.Attractions,
        };
        // The two handlers belong together. Dragging gathers the pull for the speed, and the end
        // of the drag clears it; without the second the park would wait for a finger that has gone
        // and never run on.
        park.With(background).With(view).With<EventTrigger>(trigger =>
            trigger.On(PointerKind.Drag, view.OnViewDragged).On(PointerKind.EndDrag, view.OnViewReleased));

        var reach = park.Child("Reach").Stretched(70, 90);
        // Visitors are made in the order of Family, so Zorla has index 0, where the guide and the
        // tests look for her.
        var visitors = new DinoParkCharacterManager
        {
            DinoParkCharacters = [.. Family.Select(name => Visitor(people, name, reach))],
            _zorlaPathLocation = park.Child("Zorla's Place").At(-560, 0),
            _farLaneHeight = 0.105f,
            _nearLaneHeight = 0.042f,
        };
        park.With(visitors).With(rides);

        // A positive way pushes the park to the right and so uncovers what lies to the left; the
        // other arrow does the reverse. At 900 units a press leads a little less than one chunk of
        // 1024. The view manager ignores a press while an earlier one is still under way.
        Arrow(park, "Left", Anchor.Left, 40).OnClick(() => view.ViewChangeButton(ButtonWay));
        var onward = Arrow(park, "Right", Anchor.Right, -40).OnClick(() => view.ViewChangeButton(-ButtonWay));
        var hint = HintButton.AddTo(park);
        // Takes the hint, so it comes after it; the click can be tied back to Explain once both
        // are there.
        var tutorial = Tutorial.AddTo(root, hint);
        hint.Clicked += tutorial.Explain;
        root.Child("Guide").With(new DinoParkGuide
        {
            Tutorial = tutorial,
            View = view,
            Visitors = visitors,
            Rides = rides,
            Slide = slide,
            Greeter = greeter,
            Onward = onward,
        });
        root.Child("Scene").With<DinoParkSceneController>();
    }

    /// <summary>Lies over all who walk by.</summary>
    static SceneObject Arrow(SceneObject park, string name, Anchor side, float x) =>
        park.Child(name).At(side, x, 0).Picture("map/arrow-" + name.ToLowerInvariant()).Scaled(0.6f)
            .AnswersTap("games/swoosh").With<SortingGroup>(it => it.Order = DinoParkCharacterManager.HeldOrder + 1);

    /// <summary>Pictures in a row, over and over again.</summary>
    static PanelStrip Strip(SceneObject park, string name, int panels, float pitch, float height)
    {
        var it = park.Child(name).Stretched();
        // The first panel stands a quarter of a pitch left of the anchor. With a pitch of 1024 the
        // ground panels start at -256, 768, 1792, 2816 and 3840. Pictures repeat after three, so
        // five panels show 1, 2, 3, 1, 2, and a backdrop of two needs just 1 and 2.
        var strip = new PanelStrip
        {
            Pitch = pitch,
            Panels = [.. Enumerable.Range(0, panels)
                .Select(i => it.Child($"{name} {i + 1}").At(Anchor.Bottom, (i - 0.25f) * pitch, height)
                .Picture($"dinopark/{name.ToLowerInvariant()}-{i % 3 + 1}"))],
        };
        it.With(strip);
        strip.Move(0);
        return strip;
    }

    static SlideEquipment Slide(SceneObject chunk)
    {
        // The scale also holds for the children: the seat at (-100, 59) ends up 90 to the left and
        // about 53 up.
        var it = Dinosaur(chunk, "slide", 0).Scaled(0.9f);
        var seat = it.Child("Seat").At(-100, 59);
        it.Child("Rim").Picture("dinopark/slide-rim");
        return it.Add(new SlideEquipment { DragArea = it, Seat = seat });
    }

    /// <summary>
    /// The outer object stays still and takes the touches and drops, while the picture sits on the
    /// rocker inside it. The seat hangs on the rocker, so it goes wherever that goes. The picture's
    /// name also decides _isOrangeEquipment, so renaming the orange picture changes more than its
    /// looks.
    /// </summary>
    static SpringEquipment Rider(SceneObject chunk, string picture, float x)
    {
        var it = chunk.Child(picture).At(Anchor.Bottom, x, Grass - 20).Sized(580, 560).Touchable();
        var rocker = it.Child("Rocker").At(Anchor.Bottom).Picture("dinopark/" + picture).With<ContactShadow>();
        it.Child("Plate").At(Anchor.Bottom, -44, 2).Sized(220, 28).Plain("#6f6880", cornerRadius: 14);
        return it.Add(new SpringEquipment
        {
            DragArea = it, Seat = rocker.Child("Seat").At(-54, 8), Rocker = rocker,
            _isOrangeEquipment = picture == "rider-orange",
        });
    }

    /// <summary>
    /// Seat and shell are children of the ropes and follow them when they turn; the dinosaur itself
    /// is the area for drops.
    /// </summary>
    static SwingEquipment Swing(SceneObject chunk)
    {
        var it = Dinosaur(chunk, "swing", -10).Scaled(0.92f);
        var ropes = it.Child("Ropes").Picture("dinopark/swing-seat");
        // They hang over the neck.
        ropes.Transform.Pivot = new(0.5f, 0.9f);
        ropes.At(235, 214);
        var seat = ropes.Child("Seat").At(0, -146);
        ropes.Child("Shell").Picture("dinopark/swing-shell", shell => shell.NearGround = 0.6f);
        return it.Add(new SwingEquipment { DragArea = it, Seat = seat, Ropes = ropes });
    }

    /// <summary>
    /// Jaw and face are children of an empty head, so turning the head takes both along, while the
    /// jaw can still open about its own pivot. The guest's place hangs on the body instead, and a
    /// bow does not move it.
    /// </summary>
    static GreetersEquipment Greeter(SceneObject chunk)
    {
        var it = Dinosaur(chunk, "greeter-body", -130).Scaled(0.95f);
        var head = it.Child("Head").Sized(430, 280);
        head.Transform.Pivot = new(0.21f, 0.39f);
        head.At(150, 170);
        var jaw = head.Child("Jaw").Picture("dinopark/greeter-jaw");
        jaw.Transform.Pivot = new(0.09f, 0.73f);
        jaw.At(-105, -56);
        head.Child("Face").Picture("dinopark/greeter-head");
        var arm = it.Child("Arm").Picture("dinopark/greeter-arm");
        arm.Transform.Pivot = new(0.16f, 0.7f);
        arm.At(186, -10);
        // Also where the guest stands before him.
        var reach = it.Child("Reach").At(Anchor.Left).Sized(780, 800);
        return it.Add(new GreetersEquipment
        {
            DragArea = reach, Seat = it.Child("Guest").At(350, -330), Head = head, Jaw = jaw, Arm = arm,
        });
    }

    /// <summary>
    /// For dinosaurs whose body is one still picture. Riders are built on their own, because their
    /// picture has to move inside a still frame.
    /// </summary>
    static SceneObject Dinosaur(SceneObject chunk, string picture, float x) =>
        chunk.Child(picture).At(Anchor.Bottom, x, Grass - 20).Picture("dinopark/" + picture).With<ContactShadow>().Touchable();

    /// <summary>
    /// The name serves as the object's name, picks the figure and is the key by which the sound
    /// bank finds the voice, so it has to be one from Family to be heard.
    /// </summary>
    static DinoParkCharacter Visitor(SceneObject people, string name, SceneObject reach)
    {
        var it = people.Child(name).Figure(name, out var figure).Scaled(VisitorSize).Touchable().With(out SortingGroup layer);
        // Halfway across and at the hips, so that the figure is placed and turned by them.
        it.Transform.Pivot = new(0.5f, DinoParkCharacter.HipShare);
        var visitor = new DinoParkCharacter
        {
            characterName = name, figure = figure, IsGrownUp = GrownUps.Contains(name), charLayer = layer,
        };
        // No animation for picking up or dropping, and no numbers to go with one.
        var still = new DragAnimationData(PickAnimationType.None, 0, 0, DropAnimationType.None, 0, 0);
        var drag = new PositionLimiterDrag
        {
            Character = visitor, container = people, LimiterRect = reach, animationData = still,
            dragMode = DragInteraction.DragRegisterMode.DragToMove,
        };
        var listener = new DinoParkDragListener { _character = visitor };
        drag.OnDragStarted += listener.OnDragStart;
        drag.OnDragged += listener.OnDragEnd;
        it.With(visitor).With(listener).With<EventTrigger>().With(drag);
        return visitor;
    }

    static void Splash(SceneObject mud)
    {
        Burst.At(mud, Mud);
        DinoParkSoundBank.Instance!.PlayMudSplash();
    }
}
