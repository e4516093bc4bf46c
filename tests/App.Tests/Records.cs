using KVT.VornPlatform.Core;
using KVT.VornPlatform.Core.Tests;
using Newtonsoft.Json.Linq;

namespace App.Tests;

/// <summary>
/// Reads the record of a game. Games find what belongs together by one number in several lists, so gaps in the catalogue
/// must not shift them.
/// </summary>
static class Records
{
    /// <summary>Each key leads to an address that is spelled like it.</summary>
    public static JObject Pictures(params string[] keys) =>
        new(keys.Select(key => new JProperty(key, new JObject { ["https"] = key })));

    public static TRecord Read<TRecord>(JObject pictures, string others = "{}") where TRecord : ActivityDataObject, new()
    {
        using var platform = new TestPlatform();
        var record = new TRecord();
        record.InjectionMethod(platform.Hub);
        pictures.Merge(JObject.Parse(others));
        record.InitializeWithJson(pictures);
        return record;
    }
}
