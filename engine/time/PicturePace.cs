namespace Engine;

/// <summary>
/// Decides which steps are shown. All of them while a finger is down or something moves fast, and shortly after; else every
/// second one looks the same, and when nobody has touched the screen for a while, every third one. So the game stays fluent, and
/// an old machine cool and quiet. Where drawing takes long, as without a graphics card, it is never more than every second one.
/// </summary>
public sealed class PicturePace
{
    const double Slow = Game.StepSeconds / 3.0;
    const double QuickAgain = Slow * 0.7;

    // In steps.
    const int Settling = 90;
    const int LeftAlone = 60 * 60;

    // Waiting for a picture to be finished costs a little, so only one in so many is measured.
    const int PicturesToMeasurement = 10;

    const double Weight = 0.2;

    double usual;
    bool isSlow;
    long shown;
    long lively;
    int pictures;

    /// <summary>Something moves that an eye follows: a finger is down, or <see cref="Drawing.IsLively"/>.</summary>
    public void Enliven(long step) => lively = step;

    /// <summary>Whether to show this step, if there is something new to see.</summary>
    public bool IsDue(long step) => step - shown >= StepsToPicture(step - lively) || step < shown;

    /// <summary>A step is being shown. Answers whether to measure how long that takes.</summary>
    public bool Show(long step)
    {
        shown = step;
        return ++pictures % PicturesToMeasurement == 0;
    }

    /// <summary>How many seconds the picture took, all work of the graphics card included.</summary>
    public void Measured(double seconds)
    {
        // One long picture says little: something may have been shown for the first time.
        usual += (Math.Min(seconds, Slow * 2) - usual) * Weight;
        isSlow = usual > (isSlow ? QuickAgain : Slow);
    }

    int StepsToPicture(long calm) => calm > LeftAlone ? 3 : calm > Settling || isSlow ? 2 : 1;
}
