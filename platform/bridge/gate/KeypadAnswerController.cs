using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Takes four digits from the keypad and hands them over as a year.</summary>
public sealed class KeypadAnswerController : Component
{
    const int FOUR_DIGIT_BIRTH_YEAR = 4;
    const float SecondsToLook = 0.5f;

    Routine? accepting;

    /// <summary>Shows the digits, and is where they are kept.</summary>
    public Text? AnswerText;

    public KeypadQuestionController? questionController;

    /// <summary>One mark for each digit.</summary>
    public List<Toggle> RadioButtons = [];

    public event Action<int>? AnswerSubmitted;

    bool IsValidatingAge => accepting is { IsDone: false };

    protected override void OnStart() => questionController!.IncorrectAnswerReceived += ClearAnswer;

    protected override void OnDestroy() => questionController!.IncorrectAnswerReceived -= ClearAnswer;

    public void OnNumberInput(int number)
    {
        if (IsValidatingAge)
            return;
        Mark(AnswerText!.Content.Length, true);
        AnswerText.Content += number;
        if (AnswerText.Content.Length == FOUR_DIGIT_BIRTH_YEAR)
            accepting = Run(Accept());
    }

    /// <summary>Takes the last digit back.</summary>
    public void Clear()
    {
        if (IsValidatingAge || AnswerText!.Content == "")
            return;
        AnswerText.Content = AnswerText.Content[..^1];
        Mark(AnswerText.Content.Length, false);
    }

    public void ClearAnswer()
    {
        accepting?.Stop();
        accepting = null;
        AnswerText!.Content = "";
        for (var digit = 0; digit < FOUR_DIGIT_BIRTH_YEAR; digit++)
            Mark(digit, false);
    }

    /// <summary>Lets the last digit be seen before the answer is judged.</summary>
    IEnumerator<Wait> Accept()
    {
        yield return Wait.Seconds(SecondsToLook);
        AnswerSubmitted.Raise(int.Parse(AnswerText!.Content));
    }

    void Mark(int digit, bool isTyped)
    {
        if (RadioButtons.Count == FOUR_DIGIT_BIRTH_YEAR)
            RadioButtons[digit].IsOn = isTyped;
    }
}
