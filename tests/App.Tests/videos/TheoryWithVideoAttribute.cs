using System.Runtime.InteropServices;

namespace App.Tests.Videos;

/// <summary>Tests that are left out where the system's video library is not installed.</summary>
public sealed class TheoryWithVideoAttribute : TheoryAttribute
{
    public TheoryWithVideoAttribute()
    {
        if (!NativeLibrary.TryLoad("libvlc.so.5", out _))
            Skip = "needs the packages libvlc5 and vlc-plugin-base";
    }
}
