namespace KVT.VornPlatform.Bridge;

/// <summary>In the place of a configuration service: a table that the app may fill itself.</summary>
public static class RemoteConfiguration
{
    public static Dictionary<string, string> Values { get; } = [];

    /// <summary>The JSON text of a value, of an empty object when there is none.</summary>
    public static string GetJson(string key) => Values.GetValueOrDefault(key, "{}");
}
