namespace KVT.VornPlatform.Core;

/// <summary>The store the build is made for.</summary>
public enum Platforms
{
    Google = 0,
    Amazon = 1,
    iOS = 2,
    Other = 3,
}
