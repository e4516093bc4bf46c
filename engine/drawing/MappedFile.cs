using System.Buffers;
using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A file that is read as if it were memory: only what is looked at comes from the disk, and the system may take the room back at
/// any time. Whoever keeps a span of it must keep the memory it belongs to as well.
/// </summary>
sealed unsafe partial class MappedFile : MemoryManager<uint>
{
    const int DontNeed = 4;

    readonly MemoryMappedViewAccessor view;
    readonly uint* start;
    readonly int length;

    public MappedFile(string path)
    {
        using var handle = File.OpenHandle(path);
        length = (int)(RandomAccess.GetLength(handle) / sizeof(uint));
        using var file = MemoryMappedFile.CreateFromFile(
            handle, null, 0, MemoryMappedFileAccess.Read, HandleInheritability.None, leaveOpen: true);
        view = file.CreateViewAccessor(0, 0, MemoryMappedFileAccess.Read);
        start = (uint*)(view.SafeMemoryMappedViewHandle.DangerousGetHandle() + (nint)view.PointerOffset);
    }

    /// <summary>Gives back the room of what was read. It comes again when it is looked at.</summary>
    public void Forget() => Advise((nint)start, (nuint)length * sizeof(uint), DontNeed);

    public override Span<uint> GetSpan() => new(start, length);

    public override MemoryHandle Pin(int elementIndex = 0) => new(start + elementIndex);

    public override void Unpin() { }

    protected override void Dispose(bool disposing) => view.Dispose();

    [LibraryImport("libc", EntryPoint = "madvise")]
    private static partial int Advise(nint start, nuint length, int advice);
}
