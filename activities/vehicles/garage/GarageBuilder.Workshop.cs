/*
 * Builds the workshop and the five faults that the car may have, and hands them to a
 * HobbardGarageFixPhase by way of a HobbardGarageBrokenCar. InTheWorkshop sets up the room, the
 * bin, the car and the tools panel, then lets a Workbench fit the repairs. Nearly every repair is
 * made alike: Spot marks a place on the car, Part puts a picture there at a wanted width, and
 * Piece makes a part something to drag. Loose pieces start switched off, and the repairs share one
 * bin and one sound bank.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>
/// The workshop with all that may be broken. Places on the car are units of its own picture, from its lower middle.
/// </summary>
sealed partial class GarageBuilder
{
    const float WorkshopFloor = -450;

    HobbardGarageFixPhase InTheWorkshop(SceneObject it)
    {
        it.Child("Workshop").Picture("garage/workshop").AnswersWhereTapped("games/pop", Burst.Touch);
        it.Child("Torvin").At(-640, -70).Sized(330, 470).Figure("Torvin", "lean-in").With(Speaks("Torvin"))
            .Touchable().AnswersTap("games/pop3");

        var bin = it.Child("Bin").At(-896, WorkshopFloor + 140).Sized(240, 300).With(out DropTarget trash);
        bin.Child("Back").At(0, 110).Picture("garage/bin-back");
        bin.With<HobbardGarageHintStars>();
        // The spot is made after the back of the bin and before its front, so it lies between the
        // two pictures. Made last, it would lie over the front.
        trash.Spot = bin.Child("Inside").At(0, 150).Sized(10, 10);
        bin.Child("Front").Picture("garage/bin").With<ContactShadow>();

        var body = it.Child("Car").At(-60, WorkshopFloor).Scaled(1.1f);
        body.Transform.Pivot = new(0.5f, 0);
        var vehicle = new Vehicle(body, "Car");
        body.With<EyeCatcher>().With(vehicle).Touchable().AnswersTap("games/horn");
        vehicle.Figure.AnimationName = "";
        // The figure's own wheel comes off, because the wheel repair puts pictures of its own in
        // that place. Otherwise a whole wheel would still be seen with the broken one.
        vehicle.Figure.Skeleton!.Wear("wheelL", Skeleton.Nothing);
        var car = vehicle.Front;
        car.Child("Mud").At(Anchor.Bottom).Picture("garage/mud");

        var panel = it.Child("Tools").At(Anchor.Right, -14, -30).Picture("garage/panel").Scaled(0.86f)
            .Add(new HobbardGaragePanel { Top = 268 });
        var hands = new Workbench(it, car, trash, sounds);
        // The headlight lies over the hood, where fingers reach it.
        var engineDinosaur = hands.EngineDinosaur();
        // These five are only candidates: ApplyProblems shuffles them and takes two unless
        // problemsToPresent is changed. Any two may therefore meet on the car and have to leave
        // room for each other.
        return it.Add(new HobbardGarageFixPhase
        {
            phase = HobbardGaragePhase.Phases.Fix, tutorial = tutorial, Sounds = sounds,
            brokenCar = body.Add(new HobbardGarageBrokenCar
            {
                toolsPanel = panel,
                potentialCarProblems = [hands.Wheel(), hands.Headlight(), hands.Exhaust(), engineDinosaur, hands.NoGas()],
            }),
        });
    }

    /// <summary>Puts the parts of each repair onto the car.</summary>
    sealed record Workbench(SceneObject Room, SceneObject Car, DropTarget Trash, HobbardGarageSoundBank Sounds)
    {
        /// <summary>
        /// The installed wheel is visible from the start, since it stands in for the one taken off
        /// the figure; the broken and the new one wait switched off.
        /// </summary>
        public HobbardGarageProblem Wheel()
        {
            const float Size = 172;
            // The spot is 200 wide for a wheel of 172, which leaves 14 on each side for a drop
            // that is not exact.
            var place = Spot("Wheel", new(-278, 86), 200);
            return place.Object.Add(new HobbardGarageProblemReplacePart
            {
                Sounds = Sounds, Lines = ("wheelVO1", "wheelVO2"), Place = place, TrashCan = Trash,
                installedNewPart = Part(place, "wheel", Size), brokenPart = Piece(Part(place, "wheel-broken", Size).Off()),
                newPart = Piece(Part(place, "wheel", Size).Off()),
            });
        }

        public HobbardGarageProblem Headlight()
        {
            const float Size = 78;
            var place = Spot("Headlight", new(410, 196), 150);
            // A radius of half the size makes the dark socket round. It is made before the lamps,
            // so it lies behind them.
            var socket = place.Object.Child("Socket").Sized(Size, Size).Plain("#4a3540", Size / 2).Off();
            return place.Object.Add(new HobbardGarageProblemBrokenHeadlight
            {
                Sounds = Sounds, Lines = ("headlightVO1", "headlightVO2"), Place = place, TrashCan = Trash,
                headlightBackground = socket, installedNewPart = Part(place, "light-on", Size * 1.5f).Off(),
                brokenPart = Piece(Part(place, "light-broken", Size).Off()),
                newPart = Piece(Part(place, "light", Size).Off()),
            });
        }

        /// <summary>
        /// This repair has three loose pieces, as the spanner is dragged like the parts. The new
        /// exhaust is 240 wide while loose and 220 once installed.
        /// </summary>
        public HobbardGarageProblem Exhaust()
        {
            var place = Spot("Exhaust", new(-452, 58), 230);
            return place.Object.Add(new HobbardGarageProblemReplacePartWithTool
            {
                Sounds = Sounds, Lines = ("exhaustVO1", "exhaustVO2"), Place = place, TrashCan = Trash,
                installedNewPart = Part(place, "exhaust", 220), brokenPart = Piece(Part(place, "exhaust-broken", 220).Off()),
                newPart = Piece(Part(place, "exhaust", 240).Off()), tool = Piece(Part(place, "spanner", 260).Off()),
            });
        }

        public HobbardGarageProblem EngineDinosaur()
        {
            // Spot is not used here, because nothing is dropped on the engine: the hood is tapped,
            // and the dinosaur goes to Kelto.
            var place = Car.Child("Engine").At(Anchor.Bottom, 392, 170).Sized(176, 140).Touchable().Off();
            var hood = place.Child("Hood").Picture("garage/fault/hood").Touchable();
            // The pivot near the upper left corner serves as the hinge, so a turn swings the hood
            // about that end and not about its middle.
            hood.Transform.Pivot = new(0.07f, 0.8f);
            hood.At(-76, 42);
            var engine = place.Child("Inside").Picture("garage/fault/engine").Off();
            var dinosaur = engine.Child("Dinosaur").At(0, 52).Picture("garage/fault/dinosaur").Scaled(0.62f);

            // Kelto waits at 1150 and walks to 566. Both places are at WorkshopFloor + 130 = -320,
            // so a change to one height must be made to the other, or the walk slopes.
            var kelto = Room.Child("Kelto").At(1150, WorkshopFloor + 130).Sized(250, 330).Figure("Kelto", out _)
                .With(out Walker walker)
                .With(new Talker { IsSpeaking = () => Sounds.Speaks("Kelto") })
                .With(out DropTarget arms).With<HobbardGarageHintStars>().Off();
            // The spot follows a bone of the figure, so what is given to Kelto stays in the moving
            // arms.
            arms.Spot = kelto.Child("Arms").Sized(10, 10).With<OnBone>(it => it.Bone = "held");
            return place.Add(new HobbardGarageProblemEngineDino
            {
                Sounds = Sounds, hoodTransform = hood, engine = engine, dinosaur = Piece(dinosaur), TrashCan = Trash,
                kelto = kelto.Add(new HobbardGarageKelto
                {
                    Sounds = Sounds, Walker = walker, walkDestination = new(566, WorkshopFloor + 130), Target = arms,
                }),
            });
        }

        public HobbardGarageProblem NoGas()
        {
            var place = Spot("Tank", new(-336, 226), 190);
            // The hole is made before the cap and is smaller, 58 against 66, so the cap covers it
            // completely.
            place.Object.Child("Hole").Sized(58, 58).Plain("#4a3540", 29);
            var cap = Part(place, "cap", 66);
            var gauge = Car.Child("Gauge").At(Anchor.Bottom, -190, 330).Picture("garage/fault/gauge").Off();
            var pin = gauge.Child("Pin").Picture("garage/fault/gauge-pin").Turned(72);
            // The needle turns about a point near its lower end, and starts turned by 72.
            pin.Transform.Pivot = new(0.5f, 0.1f);
            pin.At(0, -74);
            // This pump only stands beside the car; the one to drag is a separate piece, made
            // below from the same picture.
            var pump = place.Object.Child("Pump").At(-122, -100).Picture("garage/fault/pump").Scaled(0.78f).Off();
            pump.Child("Nozzle").At(110, 98).Picture("garage/fault/nozzle").Scaled(0.6f);
            return place.Object.Add(new HobbardGarageProblemNoGas
            {
                Sounds = Sounds, Place = place, gasCap = cap, gasPumpTexture = pump,
                gasPump = Piece(Part(place, "pump", 240).Off()),
                gasGauge = gauge.Add(new HobbardGarageGasGauge { Sounds = Sounds, gasGaugePin = pin }),
            });
        }

        DropTarget Spot(string name, Vector2 at, float size)
        {
            var it = Car.Child(name).At(Anchor.Bottom, at.X, at.Y).Sized(size, size);
            // The pivot is in the middle, so the given place is the centre of the spot whatever
            // its size.
            it.Transform.Pivot = new(0.5f);
            return it.With<HobbardGarageHintStars>().Add<DropTarget>(target => target.Wobbles = false);
        }

        static SceneObject Part(DropTarget place, string picture, float width)
        {
            var it = place.Object.Child(picture).Picture("garage/fault/" + picture);
            // The scale is worked out from the picture's own width, so the height follows in
            // proportion: a picture 344 wide that should be 172 gets 0.5. The picture has to be
            // set first, or the width would not be its own.
            return it.Scaled(width / it.Transform.Width);
        }

        DragOnto Piece(SceneObject it)
        {
            // The piece is a child of its spot on the car, but is carried above the whole room, so
            // it can pass over bin and panel.
            var piece = it.Touchable().Add<DragOnto>(drag => drag.Above = Room);
            piece.PickedUp += _ =>
            {
                Burst.At(it, Burst.Click);
                Sounds.PlayPickUp();
            };
            // A drop beside every target and one that a target turns down sound the same. A drop
            // that is taken makes no sound here.
            piece.Missed += _ => Sounds.PlayLetGo();
            piece.Refused += (_, _) => Sounds.PlayLetGo();
            Sounds.HearTaps(it);
            HobbardGarageHintStars.ShineFor(piece);
            return piece;
        }
    }
}
