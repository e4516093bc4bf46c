/*
 * Links a keypad to a rule for judging the year typed on it: the subclass prepares its limits in
 * Generate, receives each submitted answer and reports the verdict through one of the two
 * Broadcast methods.
 */
using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>A question that is answered on the keypad.</summary>
public abstract class KeypadQuestionController : Component
{
    const string Shake = "Shake";

    /// <summary>Of the panel, which shakes at a wrong answer.</summary>
    public Animator? animator;

    public KeypadAnswerController? answerController;

    public event Action? CorrectAnswerReceived;
    public event Action? IncorrectAnswerReceived;

    protected override void OnStart()
    {
        Generate();
        answerController!.AnswerSubmitted += OnAnswerSubmitted;
    }

    protected override void OnDestroy() => answerController!.AnswerSubmitted -= OnAnswerSubmitted;

    protected abstract void Generate();

    protected abstract void OnAnswerSubmitted(int userBirthYear);

    protected void BroadcastCorrect() => CorrectAnswerReceived.Raise();

    protected void BroadcastIncorrect()
    {
        animator?.SetTrigger(Shake);
        // The keypad listens to this and empties itself, ready for the next try.
        IncorrectAnswerReceived.Raise();
    }
}
