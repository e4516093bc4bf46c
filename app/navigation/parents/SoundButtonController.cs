/*
 * Swaps a button's icon and, if there is one, its status line to match the state it is told; it
 * neither reads nor changes the volume itself.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Shows whether the app can be heard.</summary>
public sealed class SoundButtonController : Component
{
    const string soundOffString = "Sound: Off";
    const string soundOnString = "Sound: On";

    public required Sprite soundOnIcon;
    public required Sprite soundOffIcon;
    public required Image image;
    public Text? statusText;

    public void UpdateState(bool on)
    {
        image.Sprite = on ? soundOnIcon : soundOffIcon;
        if (statusText.Exists())
            statusText.Content = on ? soundOnString : soundOffString;
    }
}
