namespace KVT.VornPlatform.Core;

public enum DataSource
{
    Server = 0,

    /// <summary>The copies kept on the device.</summary>
    Internal = 1,
}
