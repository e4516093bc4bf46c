/*
 * Wires the parental gate together in OnCreate. The keypad and the question receive references to
 * each other, which both dereference in their OnStart, so these must be set by then. Key presses
 * then go to the keypad, while a reveal or a wrong answer plays its sound.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Connects the gate's buttons, marks and sounds with what they do.</summary>
public sealed class ParentalLockReferences : Component
{
    public ParentalLockController? gate;
    public Button? ClearButton;
    public Button? CancelButton;

    /// <summary>From 0 to 9.</summary>
    public List<Button> KeyPad = [];

    public Text? AnswerText;
    public List<Toggle> RadioButtons = [];

    /// <summary>Says to a child whose door this is.</summary>
    public SoundClip? welcome;

    public SoundClip? wrongAnswer;

    protected override void OnCreate()
    {
        var answer = Get<KeypadAnswerController>();
        var question = Get<KeypadBirthdayController>();
        if (answer == null || question == null)
        {
            Log.Error($"[{GetType().Name}] : KeypadAnswerController or KeypadBirthdayController not found. Please make sure that "
                + $"KeypadAnswerController and KeypadBirthdayController are added to the {Object.Name}");
            return;
        }
        answer.AnswerText = AnswerText;
        answer.questionController = question;
        answer.RadioButtons = RadioButtons;
        question.answerController = answer;
        question.IncorrectAnswerReceived += PlayWrongAnswer;

        for (var digit = 0; digit < KeyPad.Count; digit++)
        {
            // Each handler needs its own copy: a for loop has a single variable, so without this
            // every key would type its final value, 10 with ten keys.
            var number = digit;
            KeyPad[digit].Clicked += () => answer.OnNumberInput(number);
        }
        if (ClearButton != null)
            ClearButton.Clicked += answer.Clear;
        // Without a gate the keypad still works; only the welcome and the cancel button stay
        // unconnected.
        if (gate == null)
            return;
        gate.Revealed += PlayWelcome;
        if (CancelButton != null)
            CancelButton.Clicked += gate.Close;
    }

    void PlayWelcome() => Get<AudioSource>()?.PlayOneShot(welcome);

    void PlayWrongAnswer() => Get<AudioSource>()?.PlayOneShot(wrongAnswer);
}
