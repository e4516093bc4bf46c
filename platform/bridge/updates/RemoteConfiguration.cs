namespace KVT.VornPlatform.Bridge;

/// <summary>Values that a configuration service would give. None is connected, so the table holds what the app sets itself.</summary>
public static class RemoteConfiguration
{
    static readonly Dictionary<string, string> Values = [];

    public static void Set(string key, string value) => Values[key] = value;

    public static string GetJson(string key) => Values.GetValueOrDefault(key, "{}");
}
