/*
 * Lays out the gate: a panel that slides in from the side, a card with the question, four marks
 * and a keypad, and two onlookers with transitions of their own. Build makes the visible parts
 * first, then the controllers, and gathers keys, texts, marks and sounds in
 * ParentalLockReferences. Judging the answer is left to those controllers. Typed digits come in
 * through YearByKeyboard, which clicks the same keys.
 */
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>The gate's panel: a question for grown-ups, a keypad, and two of them who look on.</summary>
public static class ParentalGate
{
    const float KeyStep = 164;
    const float SupportSeconds = 0.5f;

    static readonly Colour KeyColour = "#cdebe6";

    public static readonly Blueprint Blueprint = new("Parental Gate", Build);

    /// <summary>
    /// A sine of about 6.4 swings a second whose width shrinks evenly from 34 to 0. At 0.25 seconds
    /// the card stands at 34 × sin(10) × 0.5, about -9. The 0.5 in the fade has to match the clip's
    /// length, or the card would not end at 0. The position is set, not added, so the card has to
    /// rest at X 0.
    /// </summary>
    static readonly MotionClip Shake = new(0.5f, (card, time) =>
        card.Transform.AnchoredX = 34 * MathF.Sin(time * 40) * (1 - time / 0.5f));

    static void Build(SceneObject it)
    {
        it.With<Canvas>(canvas => (canvas.IsOverlay, canvas.Order) = (true, CanvasOrder.Gate));
        // The panel waits 2200 to the side. EnableDisableObject switches it off once it is hidden,
        // and with it YearByKeyboard and the close button's delegate, so neither typing nor the
        // back key works a hidden gate.
        var panel = it.Child("Panel").Stretched().Plain("#bfe6e0").Touchable()
            .With<ParentalGateTransition>(slide =>
                (slide.transitionTime, slide.startPosition, slide.EnableDisableObject) = (0.8f, new(2200, 0), true));
        var supporting = new[] { Onlooker(panel, "Odrey", -750, 1), Onlooker(panel, "Bramwick", 750, -1) };

        var card = panel.Child("Card").Sized(900, 1060).Panel()
            .With<Animator>(animator => animator.Add("Still", new(0)).Add("Shake", Shake));
        card.Child("Title").At(0, 440).Sized(700, 80)
            .Label("For grown-ups", 64, Palette.Ink, text => text.Weight = FontWeight.Bold);
        card.Child("Question").At(0, 366).Sized(760, 60).Label("Which year were you born?", 44, Palette.SoftInk);
        var answer = card.Child("Answer").At(0, 285).Sized(500, 90)
            .Label("", 76, "#35b6a6", text => text.Weight = FontWeight.Bold);

        // ToList builds the objects here, once. A lazy query would add new ones to the card each
        // time somebody went through it.
        var marks = Enumerable.Range(0, 4).Select(digit => Mark(card, digit)).ToList();
        // The place in this list is the digit itself, which YearByKeyboard relies on when it looks
        // up a key.
        var keys = Enumerable.Range(0, 10).Select(digit => Key(card, digit)).ToList();
        // Fills the keypad's last row to the right of the 0: 82 - 3 × 164 is -410.
        var clear = card.Child("Clear").At(KeyStep, -410).Picture("ui/button/undo").Scaled(0.85f).Sounds("parental-gate/keyBack");
        panel.With(new YearByKeyboard { Digits = keys, TakesBack = clear.Get<Button>()! });
        var cancel = card.Child("Close").At(Anchor.TopRight, 50, 40).Picture("ui/button/close").With<ButtonController>()
            .With<Button>()
            .With<AndroidBackButtonDelegate>();

        var gate = new ParentalLockController { transition = panel.Get<Transition>(), supportingTransitions = supporting };
        it.With<AudioSource>().With<KeypadAnswerController>()
            .With<KeypadBirthdayController>(question => question.animator = card.Get<Animator>())
            .With(gate)
            .With<ParentalLockReferences>(references =>
            {
                references.gate = gate;
                references.ClearButton = clear.Get<Button>();
                references.CancelButton = cancel.Get<Button>();
                references.KeyPad = keys;
                references.AnswerText = answer.Get<Text>();
                references.RadioButtons = marks;
                references.welcome = Resources.Sound("parental-gate/forGrownUps");
                references.wrongAnswer = Resources.Sound("parental-gate/wrongAnswer");
            });
        // Can only be set here, because the chain above is what creates the question controller.
        gate.questionController = it.Get<KeypadBirthdayController>();
    }

    static Transition Onlooker(SceneObject panel, string who, float x, float side)
    {
        var onlooker = panel.Child(who + " Looks").At(Anchor.Bottom, x, 60);
        // A side of -1 mirrors the figure. The scale sits on the inner object, apart from the
        // outer one that the transition moves.
        onlooker.Child(who).At(Anchor.Bottom).Sized(420, 720).Greets(who).Transform.LocalScale = new(side, 1, 1);
        return onlooker.Add<CardTransition>(card =>
            (card.transitionTime, card.concealPositionOffset) = (SupportSeconds, new(0, -900, 0)));
    }

    static Toggle Mark(SceneObject card, int digit)
    {
        // Centres four marks around the middle: X is -135, -45, 45 and 135.
        var mark = card.Child("Mark").At((digit - 1.5f) * 90, 205).Sized(44, 44)
            .Picture("ui/progress/dot", dot => dot.Colour = "#d8ccc0");
        var on = mark.Child("On").Stretched().Picture("ui/progress/dot-on");
        // Not interactable, so a tap can't change a mark; only code switches it.
        return mark.Add<Toggle>(toggle => (toggle.Mark, toggle.IsInteractable, toggle.PalesWhenOff) = (on, false, false));
    }

    static Button Key(SceneObject card, int digit)
    {
        // Digits 1 to 9 fill three rows of three, and 0 takes place 10, the middle of the fourth
        // row. The 7 has place 6: column 0, row 2, so X -164 and Y -246. The division by 3 must
        // stay a whole-number one, or the rows would slant.
        var place = digit == 0 ? 10 : digit - 1;
        var key = card.Child(digit.ToString()).At((place % 3 - 1) * KeyStep, 82 - place / 3 * KeyStep)
            .Picture("ui/key", image => image.Colour = KeyColour);
        key.Child("Digit").Stretched().Label(digit.ToString(), 72, Palette.Ink, text => text.Weight = FontWeight.Bold);
        return key.Sounds("parental-gate/key").Get<Button>()!;
    }

    static SceneObject Sounds(this SceneObject key, string path)
    {
        var sound = new SFXAsset(path);
        return key.OnClick(() => sound.Play());
    }
}
