using System.Runtime.InteropServices;

namespace Engine.Tests;

/// <summary>A test that is left out where the system's video library is not installed.</summary>
public sealed class FactWithVideoAttribute : FactAttribute
{
    public FactWithVideoAttribute() => Skip = VideoLibrary.Lack;
}

/// <summary>The same for a table of cases.</summary>
public sealed class TheoryWithVideoAttribute : TheoryAttribute
{
    public TheoryWithVideoAttribute() => Skip = VideoLibrary.Lack;
}

static class VideoLibrary
{
    public static string? Lack { get; } =
        NativeLibrary.TryLoad("libvlc.so.5", out _) ? null : "needs the packages libvlc5 and vlc-plugin-base";
}
