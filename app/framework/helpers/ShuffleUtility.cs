using System.Runtime.InteropServices;

namespace QUIB.Framework;

/// <summary>Brings things into a random order, in place.</summary>
public static class ShuffleUtility
{
    public static void Shuffle<T>(T[] items) => Random.Shared.Shuffle(items);

    public static List<T> Fisher_Yates_CardDeck_Shuffle<T>(List<T> items)
    {
        Random.Shared.Shuffle(CollectionsMarshal.AsSpan(items));
        return items;
    }
}
