namespace KVT.VornPlatform.Bridge;

/// <summary>Asks for a year of birth and takes that of a grown-up for right.</summary>
public sealed class KeypadBirthdayController : KeypadQuestionController
{
    const int MIN_AGE_ALLOWED = 18;
    const int MAX_AGE_ALLOWED = 120;

    /// <summary>A clock that shows an earlier year was never set.</summary>
    const int FirstYear = 2026;

    int earliestYear;
    int latestYear;

    protected override void Generate()
    {
        var year = Math.Max(DateTime.Now.Year, FirstYear);
        latestYear = year - MIN_AGE_ALLOWED;
        earliestYear = year - MAX_AGE_ALLOWED;
    }

    protected override void OnAnswerSubmitted(int userBirthYear)
    {
        if (userBirthYear >= earliestYear && userBirthYear <= latestYear)
            BroadcastCorrect();
        else
            BroadcastIncorrect();
    }
}
