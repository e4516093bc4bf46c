namespace Engine;

/// <summary>
/// Decides which steps are shown. Where drawing takes long, as without a graphics card, every second one is enough: the game stays
/// fluent, and an old machine cool and quiet.
/// </summary>
public sealed class PicturePace
{
    const double Slow = Game.StepSeconds / 3.0;
    const double QuickAgain = Slow * 0.7;

    // Waiting for a picture to be finished costs a little, so only one in so many is measured.
    const int PicturesToMeasurement = 10;

    const double Weight = 0.2;

    double usual;
    bool isSlow;
    long shown;
    int pictures;

    /// <summary>Whether to show this step, if there is something new to see.</summary>
    public bool IsDue(long step) => !isSlow || step - shown >= 2 || step < shown;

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
}
