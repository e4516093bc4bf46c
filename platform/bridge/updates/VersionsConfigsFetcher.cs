/*
 * Waits for the engine services to be initialised, then parses the JSON from the remote
 * configuration into the versions it keeps, and tells its listeners.
 */
using Newtonsoft.Json;

namespace KVT.VornPlatform.Bridge;

/// <summary>Fetches the least versions of the app as soon as the outside services are ready.</summary>
public sealed class VersionsConfigsFetcher
{
    const string ConfigurationKey = "RequiredMinimumVersion";

    RequiredMinimumVersion? _requiredMinimumVersion;

    public VersionsConfigsFetcher() => InitializeEngineServices.EngineServicesInitialized.AddListener(Fetch);

    public EngineEventVorn MinimumVersionsFetched { get; } = new();

    public RequiredMinimumVersion? GetTheRequiredMinimumVersions() => _requiredMinimumVersion;

    void Fetch()
    {
        string versions = RemoteConfiguration.GetJson(ConfigurationKey);
        _requiredMinimumVersion = JsonConvert.DeserializeObject<RequiredMinimumVersion>(versions);
        // Comes after the assignment so that listeners can read the new versions at once; JSON
        // that fails to parse throws before this.
        MinimumVersionsFetched.Invoke();
    }
}
