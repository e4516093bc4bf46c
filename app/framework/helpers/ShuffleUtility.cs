using System.Runtime.InteropServices;
using Engine;

namespace QUIB.Framework;

/// <summary>Brings things into a random order, in place.</summary>
public static class ShuffleUtility
{
    public static void Shuffle<T>(T[] items) => Game.Chance.Shuffle(items);

    public static List<T> Fisher_Yates_CardDeck_Shuffle<T>(List<T> items)
    {
        Game.Chance.Shuffle(CollectionsMarshal.AsSpan(items));
        return items;
    }
}
