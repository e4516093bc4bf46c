/*
 * Turns typed characters into clicks on the gate's own keys, so typing and tapping take the same
 * path, and asks for text input only while it is enabled.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Presses the gate's keys for whoever types the year.</summary>
public sealed class YearByKeyboard : Component
{
    /// <summary>From 0 to 9.</summary>
    public required IReadOnlyList<Button> Digits;

    public required Button TakesBack;

    protected override void OnEnable() => Input.WantsText = true;

    protected override void OnDisable() => Input.WantsText = false;

    protected override void OnFrame()
    {
        foreach (var (letters, key) in Input.Strokes)
        {
            // Subtracting '0' turns '7' into index 7. Digits of other scripts are filtered out, as
            // they would point far past the ten keys.
            foreach (var digit in letters.Where(char.IsAsciiDigit))
                Digits[digit - '0'].Click();
            if (key == Key.Backspace)
                TakesBack.Click();
        }
    }
}
