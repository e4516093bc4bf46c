using System.Globalization;
using Engine;

namespace QUIB.Framework;

/// <summary>Values by which the app can be changed from afar: features to switch on, and variants to try.</summary>
public static class QuibABDefaults
{
    const int NoTest = -1;

    /// <summary>What holds as long as the service says nothing else: texts, numbers and flags.</summary>
    public static Dictionary<string, object> Defaults { get; } = [];

    /// <summary>What holds now. Empty until the values of this run are there.</summary>
    public static Dictionary<string, string> ConfigValues => Values.Value;

    static readonly PerRun<Dictionary<string, string>> Values = new(() => []);

    /// <summary>The empty text for an unknown key.</summary>
    public static string GetValue(string key) => ConfigValues.GetValueOrDefault(key, "");

    /// <summary>The variant to try; -1 without a test of that name.</summary>
    public static int GetAbTest(string key) =>
        ConfigValues.TryGetValue(key, out var value) ? (int)long.Parse(value, CultureInfo.InvariantCulture) : NoTest;

    /// <summary>A feature is on as soon as its key exists, whatever the value.</summary>
    public static bool GetFeatureFlag(string featureName) => ConfigValues.ContainsKey("feature_" + featureName);
}
