/*
 * Puts the cab together once, in the constructor, one method for each toy. A toy is usually a
 * touchable object with pictures as children, plus a component that gets the controller, the parts
 * it moves and a hint target. Target gathers those targets in one list, which goes to the hint
 * system at the very end. The lever, the friend marker and the hints are kept as properties for
 * whoever needs them later. Pictures that lie behind the frame are made before it and handed
 * afterwards to the toys that work them.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Firetruck;

/// <summary>Builds the cab: the windscreen's frame and, below it, all that a driver can play with.</summary>
sealed class CabBuilder
{
    /// <summary>
    /// The middle of the steering wheel. The two stalks are placed from it as well, so they move
    /// along when it is changed.
    /// </summary>
    static readonly Vector2 Wheel = new(-590, -322);

    /// <summary>From left to right in the mirror.</summary>
    static readonly FiretruckCharacterType[] Riders =
    [
        FiretruckCharacterType.Tobrin, FiretruckCharacterType.Lusk, FiretruckCharacterType.Holda, FiretruckCharacterType.Vinka,
        FiretruckCharacterType.Jorie,
    ];

    readonly SceneObject view;
    readonly FiretruckGameController truck;
    /// <summary>
    /// Filled by Target while the toys are built and then given to the hint system.
    /// </summary>
    readonly List<FiretruckHintTarget> targets = [];

    public FiretruckHintSystem Hints { get; }

    public FiretruckShiftLever Lever { get; }

    public FiretruckFriendMarker FriendMarker { get; }

    public CabBuilder(SceneObject view, FiretruckGameController truck)
    {
        (this.view, this.truck) = (view, truck);
        // Made before the frame and the toys, and so are the lights and wipers below; they come
        // earlier among the view's children.
        FriendMarker = Marker();
        var (light1, light2) = (Shine("#3f9dff", -560), Shine("#ff6a5a", 560));
        var (wiper1, wiper2) = (Wiper(-640), Wiper(150));
        view.Child("Frame").Picture("firetruck/cab");
        // Only the windscreen lets fingers through to the road.
        foreach (var (side, width, height) in new[] { (Anchor.Bottom, 2048f, 520f), (Anchor.Top, 2048, 90),
            (Anchor.Left, 130, 1152), (Anchor.Right, 130, 1152) })
            view.Child("Body").At(side).Sized(width, height).AnswersWhereTapped("games/pop", Burst.Touch);

        Visor();
        Stalks(wiper1, wiper2);
        SteeringWheel();
        Speedometer();
        Lever = GearLever();
        Radio();
        Lights(light1, light2);
        Siren();
        Bell();
        WalkieTalkie();
        // Has to follow the last toy, so that the list holds all targets. The lights, the siren
        // and the speedometer make none, so no hint points at them.
        Hints = new()
        {
            Hint = Ring(),
            DashboardHints = targets,
        };
        view.With(Hints);
    }

    /// <summary>Makes something hintable. The marker lies over the middle of the object.</summary>
    FiretruckHintTarget Target(SceneObject it, FiretruckHintType type, float size = 1)
    {
        // The toy gets the target back and keeps it, while the list gives the hint system the same
        // one. A sparkle over the toy answers each activation.
        var target = new FiretruckHintTarget { Type = type, Size = size };
        it.With(target);
        target.OnActivated += () => Burst.At(it, Burst.Click);
        targets.Add(target);
        return target;
    }

    FiretruckFriendMarker Marker()
    {
        var it = view.Child("Friend Marker").Sized(120, 160);
        // Alpha and touch are set on the look alone, so the arrow can fade while the object around
        // it keeps its place and size.
        var look = it.Child("Look").With(out CanvasGroup group, group => (group.Alpha, group.BlocksTouch) = (0, false));
        Breathes(look.Child("Arrow").At(0, 150).Picture("firetruck/friend-arrow"));
        var marker = new FiretruckFriendMarker { Controller = truck, Look = group };
        it.With(marker);
        return marker;
    }

    /// <summary>
    /// Builds the ring in a canvas of its own beside the cab, so the view must already have a
    /// parent. It lets touches through, or it would cover the very toy it points at. It stays off
    /// until a hint needs it.
    /// </summary>
    SceneObject Ring()
    {
        // Above the street at the beginning, too.
        var above = view.Parent!.Child("Marks").With<Canvas>(canvas => canvas.Order = 20)
            .With<CanvasGroup>(group => group.BlocksTouch = false);
        var it = above.Child("Marker").Off();
        Breathes(it.Child("Ring").Picture("firetruck/marker"));
        it.Child("Stars").Emits(ParticleLook.Twinkle with { Area = new(200) });
        return it;
    }

    static void Breathes(SceneObject it) => it.With<ImagePulser>(pulser => (pulser.pulseFactor, pulser.pulseSpeed) = (1.14f, 2));

    /// <summary>
    /// Makes the glow of one headlight, which stays off until the light button's component turns it
    /// on.
    /// </summary>
    SceneObject Shine(Colour colour, float x) =>
        view.Child("Shine").At(x, 330).Sized(760, 760)
            .Picture("firetruck/headlight", it => it.Colour = colour with { A = 0.38f }).Off();

    SceneObject Wiper(float x)
    {
        // The angle is given to the blade, not to the object that is returned. So the wiper lever
        // can count from 0: an outer angle of 0 shows the blade at -81, one of 90 shows it at 9.
        const float RestAngle = -81;
        var it = view.Child("Wiper").At(x, -50);
        var blade = it.Child("Blade").Picture("firetruck/wiper").Scaled(0.86f);
        // Moves the turning point to the foot of the blade. The position is set again afterwards,
        // so that the foot lies on the outer object's origin.
        blade.Transform.Pivot = new(0.5f, 0.03f);
        blade.At(0, 0).Turned(RestAngle);
        return it;
    }

    void Visor()
    {
        const float Up = 246, Height = 252;
        var it = view.Child("Visor").At(Anchor.Top, 0, Up).Picture("firetruck/visor").Touchable();
        var mirror = it.Child("Mirror").At(0, 49).Sized(1068, 198).With<Mask>(mask => mask.CornerRadius = 42);
        var friends = new List<FiretruckMirrorCharacter>();
        foreach (var type in Riders)
        {
            // Keeps a rider below the mirror's edge: the figure's middle is at -480 + 92 + 126 =
            // -262 and its top at -136, while the mirror, 198 high, ends at -99.
            const float Hidden = -480, Seat = 92;
            // The riders are centred on the third: the places run -410, -205, 0, 205, 410. The 2
            // fits five riders and has to change with their number.
            var friend = mirror.Child(type.ToString()).At((friends.Count - 2) * 205, Hidden).Off();
            friend.Child("Figure").At(0, Seat + Height / 2).Sized(Height * 0.7f, Height).Figure(type.ToString(), out var figure);
            // Filled from the top and empty at first, so the belt is drawn downwards as the fill
            // grows to 1.
            friend.Child("Belt").At(-6, Seat + 60).Picture("firetruck/belt", out var belt,
                image => (image.Fill, image.FillAmount) = (FillWay.VerticalFromTop, 0)).Scaled(0.5f);
            friends.Add(new() { Type = type, beltImage = belt, sg = figure });
            // The same component is listed for the visor and attached to the rider, so both work
            // on one state.
            friend.With(friends[^1]);
        }
        // The hint lies over the handle at the lower edge, as the rest of the visor hangs above
        // the windscreen.
        var handle = it.Child("Handle").At(Anchor.Bottom).Sized(300, 90);
        // The roof, out of which it comes.
        view.Child("Roof").At(0, view.Transform.Height / 2 + 200).Sized(2048, 400).Plain("#b92f2a")
            .AnswersWhereTapped("games/pop", Burst.Touch);
        it.With(new FiretruckSunVisor
        {
            Controller = truck, Characters = friends, hintTarget = Target(handle, FiretruckHintType.Mirror, 0.8f),
        });
    }

    void SteeringWheel()
    {
        var it = view.Child("Steering Wheel").At(Wheel.X, Wheel.Y).Sized(500, 500).Touchable();
        // The picture is a child beside the horn, so turning it leaves the touch area and the horn
        // upright.
        var wheel = it.Child("Wheel").Picture("firetruck/wheel").Scaled(0.81f);
        it.With(new FiretruckSteering
        {
            Controller = truck, wheel = wheel, hintTarget = Target(it, FiretruckHintType.SteeringWheel, 2),
        });
        var horn = it.Child("Horn").Picture("firetruck/horn", out var image).Sized(180, 180).Touchable();
        horn.With(new FiretruckHorn { Controller = truck, image = image, hintTarget = Target(horn, FiretruckHintType.Horn) });
    }

    void Stalks(SceneObject wiper1, SceneObject wiper2)
    {
        // These are the angles the levers count from, not the ones that are seen; Stalk makes up
        // the difference in the arm.
        const float RestLeft = 55, RestRight = 305;
        var (left, leftTip) = Stalk("Indicator Lever", -40, RestLeft, 172);
        var (right, rightTip) = Stalk("Wiper Lever", 40, RestRight, 8);
        left.With(new FiretruckTurnLever
        {
            Controller = truck, lever = left, leftEffect = Arrow("left", -96), rightEffect = Arrow("right", 96),
            hintTarget = Target(leftTip, FiretruckHintType.Indicator, 0.8f),
        });
        right.With(new FiretruckWiperLever
        {
            Controller = truck,
            lever = right, wiper1 = wiper1, wiper2 = wiper2, hintTarget = Target(rightTip, FiretruckHintType.Wiper, 0.8f),
        });
    }

    /// <param name="rest">The angle by which the lever counts when it is at rest.</param>
    /// <param name="look">Where it points then.</param>
    (SceneObject Lever, SceneObject Tip) Stalk(string name, float x, float rest, float look)
    {
        var it = view.Child(name).At(Wheel.X + x, Wheel.Y + 70).Turned(rest);
        var arm = it.Child("Arm").Picture("firetruck/stalk").Sized(400, 90).Touchable();
        // The arm turns about its left end, which is put on the stalk's origin below, so the tip
        // swings round beside the wheel.
        arm.Transform.Pivot = new(0, 0.5f);
        // Takes the rest angle out again, so that the arm points to look: on the left 55 + (172 -
        // 55) = 172, on the right 305 + (8 - 305) = 8.
        arm.At(0, 0).Turned(look - rest);
        // The tip is touchable by itself and carries the hint, since the arm's other end lies
        // behind the wheel.
        return (it, arm.Child("Tip").At(Anchor.Right).Sized(110, 110).Touchable());
    }

    /// <summary>
    /// Draws the dark arrow, which stays, and returns the lit one at the same place, which the turn
    /// lever switches on and off.
    /// </summary>
    SceneObject Arrow(string side, float x)
    {
        view.Child("Arrow").At(x, -146).Picture("firetruck/arrow-" + side).Scaled(0.62f);
        return view.Child("Blinker").At(x, -146).Picture($"firetruck/arrow-{side}-on").Scaled(0.68f).Off();
    }

    void Speedometer()
    {
        var it = view.Child("Speedometer").At(0, -360).Picture("firetruck/speedometer").Scaled(0.88f);
        var needle = it.Child("Needle").Picture("firetruck/needle").Turned(85);
        it.With(new FiretruckSpeedometer { speedNeedle = needle });
        // The speedometer is a mere toy: it answers a tap with a sound and has no part in the
        // hints.
        it.AnswersTap("games/ding").Touchable();
    }

    FiretruckShiftLever GearLever()
    {
        const float Way = 270;
        view.Child("Gear Slot").At(264, -330).Picture("firetruck/gear-slot");
        view.Child("Fast").At(394, -190).Picture("library/animals/rabbit").Scaled(0.28f);
        view.Child("Slow").At(392, -332).Picture("library/animals/tortoise").Scaled(0.28f);
        var it = view.Child("Gear Lever").At(264, -330).Sized(170, Way).Touchable();
        // A larger area around the lever, 210 by 440, so that small fingers catch it beside the
        // slot and beyond its ends.
        it.Child("Grasp").Sized(210, Way + 170).Touchable();
        var shaft = it.Child("Shaft").Sized(34, 0).Plain("#b9c6d3", 17);
        var ball = it.Child("Ball").Picture("firetruck/gear-ball").Touchable();
        // The shaft is made with no height; its length comes from reaching for the ball wherever
        // that is.
        shaft.With<StretchesTo>(stretches => stretches.Target = ball);
        it.With(out Slider slider, slider => (slider.IsUpright, slider.Handle) = (true, ball));
        // The slider exists by now, with the ball as its handle. Ball and Fast are the two ends of
        // the drag that the tutorial shows.
        var lever = new FiretruckShiftLever
        {
            Controller = truck, slider = slider, Ball = ball, Fast = it.Child("Top").At(Anchor.Top, 0, 40).Sized(10, 10),
            hintTarget = Target(it, FiretruckHintType.GearStick, 1.4f),
        };
        it.With(lever);
        return lever;
    }

    void Radio()
    {
        var it = view.Child("Radio").At(672, -212).Picture("firetruck/radio").Scaled(0.82f).Touchable();
        it.Child("Button").At(160, -50).Picture("firetruck/radio-button", out var button).Scaled(0.8f);
        // The pin sits in an object of its own on the scale, so its position counts from the
        // scale's middle and not from the radio's.
        var pin = it.Child("Scale").At(0, 43).Child("Pin").Picture("firetruck/radio-pin").Scaled(0.62f);
        it.With(new FiretruckRadio
        {
            Controller = truck, buttonImage = button, radioPin = pin, onSprite = Resources.Sprite("firetruck/radio-button-on"),
            offSprite = Resources.Sprite("firetruck/radio-button"),
            hintTarget = Target(it, FiretruckHintType.Radio, 1.1f),
        });
    }

    void Lights(SceneObject light1, SceneObject light2) =>
        view.Child("Lights").At(556, -436).Picture("firetruck/light-button", out var image).Scaled(0.9f).Touchable()
        .With(new FiretruckLightToggle
        {
            Controller = truck, light1 = light1, light2 = light2, buttonImage = image,
            onSprite = Resources.Sprite("firetruck/light-button-on"), offSprite = Resources.Sprite("firetruck/light-button"),
        });

    void Siren() => view.Child("Siren").At(718, -436).Picture("firetruck/siren", out var image).Scaled(0.9f).Touchable()
        .With(new FiretruckSirenToggle
        {
            Controller = truck, buttonImage = image, onSprite = Resources.Sprite("firetruck/siren-on"),
            offSprite = Resources.Sprite("firetruck/siren"),
        });

    void Bell()
    {
        // The bell's own angle says which way it swings; so it stands at rest.
        const float Rest = 90, Tilt = -13;
        view.Child("Bell Holder").At(912, -536).Picture("firetruck/bell-holder").Scaled(0.8f);
        var it = view.Child("Bell").At(912, -436).Sized(190, 240).Touchable();
        var bell = it.Child("Swing").At(0, 100).Turned(Rest);
        var look = bell.Child("Look").Picture("firetruck/bell").Scaled(0.7f);
        // The turning point is near the top of the picture, so the bell hangs from the swing and
        // does not spin about its middle.
        look.Transform.Pivot = new(0.5f, 0.95f);
        look.At(0, 0).Turned(Tilt - Rest);
        it.With(new FiretruckBell
        {
            Controller = truck, container = it, bell = bell, hintTarget = Target(it, FiretruckHintType.Bell, 0.8f),
        });
    }

    void WalkieTalkie()
    {
        var socket = view.Child("Socket").At(858, -318).Sized(44, 44).Plain("#2d2840", 22);
        // The cable starts switched off; its line is drawn by the component that gets it below.
        var cable = view.Child("Cable").With(out Polyline line, line => (line.Colour, line.Width) = ("#2d2840", 13)).Off();
        var it = view.Child("Walkie-talkie").At(938, -196).Picture("firetruck/walkie-talkie").Scaled(0.74f).Touchable();
        // One end is a child of the walkie-talkie and moves with it, the other is the fixed
        // socket, so the cable follows when it is lifted.
        var rope = new FiretruckCable { lineRenderer = line, StartRT = it.Child("End").At(Anchor.Bottom, 0, 20), EndRT = socket };
        cable.With(rope);
        it.With(new FiretruckTalkyRadio
        {
            Controller = truck, container = it, cable = rope, hintTarget = Target(it, FiretruckHintType.Talky, 0.66f),
        });
    }
}
