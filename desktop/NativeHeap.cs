using System.Runtime.InteropServices;

namespace Zorla.Desktop;

/// <summary>The memory outside .NET, which holds the pictures.</summary>
static partial class NativeHeap
{
    const int TrimThreshold = -1;
    const int MmapThreshold = -3;
    const int LargeBlock = 256 << 10;
    const int Spare = 4 << 20;

    /// <summary>
    /// Gives large blocks back to the system as soon as they are free. Otherwise the heap keeps the room of many scenes, in
    /// pieces into which the pictures of the next one do not fit. A little stays at hand: drawing without a graphics card takes
    /// and gives back some in each picture.
    /// </summary>
    public static void ReturnLargeBlocks()
    {
        try
        {
            SetOption(MmapThreshold, LargeBlock);
            SetOption(TrimThreshold, Spare);
        }
        catch (EntryPointNotFoundException)
        {
            // This system's library has no such options and needs none.
        }
    }

    /// <summary>Gives back all that is free, also in pieces between others. Takes some milliseconds.</summary>
    public static void ReturnFree()
    {
        try
        {
            Trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // As above.
        }
    }

    [LibraryImport("libc", EntryPoint = "malloc_trim")]
    private static partial int Trim(nuint spare);

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int value);
}
