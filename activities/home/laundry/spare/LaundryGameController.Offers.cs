using Engine;

namespace QUIB.Activities.Laundry;

public sealed partial class LaundryGameController
{
    /// <summary>Washes a piece without a finger: it flies into the machine.</summary>
    public void MoveItemToMachine(LaundryItem item) => Machine.Push(item);

    /// <summary>The average colour of all that can be seen of a picture, to sort clothes without being told.</summary>
    public static Colour GetBaseColour(Texture texture)
    {
        var pixels = texture.Pixels;
        var (red, green, blue, count) = (0L, 0L, 0L, 0L);
        for (var i = 0; i < pixels.Length; i += 4)
        {
            if (pixels[i + 3] == 0)
                continue;
            (red, green, blue, count) = (red + pixels[i], green + pixels[i + 1], blue + pixels[i + 2], count + 1);
        }
        return count == 0 ? Colour.White : new Colour(red / (255f * count), green / (255f * count), blue / (255f * count), 1);
    }
}
