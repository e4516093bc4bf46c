namespace KVT.VornPlatform.Core;

/// <summary>The size of the device's screen in pixels.</summary>
public readonly record struct Screen(int Width, int Height);
