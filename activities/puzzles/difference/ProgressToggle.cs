using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Difference;

/// <summary>One star of the row that counts what was found.</summary>
public sealed class ProgressToggle : Component
{
    // Long rows would look stiff.
    const int BoxesToTilt = 5;
    const float Tilt = 10;

    const float FlySeconds = 0.6f;
    const float SizeAtStart = 0.4f;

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

    /// <summary>Lets the golden star fly here from what was found.</summary>
    public void Check(Vector3 from)
    {
        toggle.IsOn = true;
        var star = toggle.Mark!;
        star.Transform.Position = from;
        star.Transform.UniformScale = SizeAtStart;
        Tween.Anchored(star, Vector2.Zero, FlySeconds).Ease(Ease.InOutSine).OnComplete(Land);
        Tween.Scale(star, 1, FlySeconds).Ease(Ease.OutBack);
    }

    void Land()
    {
        Number.Enabled = background.Enabled = false;
        Burst.At(Object, Burst.Click);
    }
}
