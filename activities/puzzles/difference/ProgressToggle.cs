using Engine;

namespace QUIB.Activities.Difference;

/// <summary>One star of the row that counts what was found.</summary>
public sealed class ProgressToggle : Component
{
    // Long rows would look stiff.
    const int BoxesToTilt = 5;
    const float Tilt = 10;

    const float PopSeconds = 0.45f;

    public required Toggle toggle;

    /// <summary>Behind the number.</summary>
    public required Image background;

    public required Text Number;

    public void UpdateNumberText(int number, int total)
    {
        Number.Content = number.ToString();
        var tilt = total >= BoxesToTilt ? Tilt : 0;
        Number.Transform.LocalAngle = -tilt;
        background.Transform.LocalAngle = tilt;
    }

    public void Check()
    {
        toggle.IsOn = true;
        Number.Enabled = background.Enabled = false;
        if (toggle.Mark is not { } star)
            return;
        star.Transform.UniformScale = 0;
        Tween.Scale(star, 1, PopSeconds).Ease(Ease.OutBack);
    }
}
