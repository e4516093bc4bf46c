namespace KVT.VornPlatform.Core;

public enum DataQueryMode
{
    /// <summary>The service's query interface: file names without an extension.</summary>
    Cms = 0,

    /// <summary>Static files: names end in ".json".</summary>
    Flat = 1,
}
