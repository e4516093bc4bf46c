using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>
/// What the app needs of a service for campaigns: messages that are designed there, and that its client lays over the app.
/// </summary>
public interface ICampaignClient
{
    /// <summary>All campaigns that may be opened by their number.</summary>
    IReadOnlyList<Campaign> MessageCenterCampaigns { get; }

    void Start(int appID, string apiKey, CampaignConfiguration configuration);

    /// <summary>Shows a campaign behind those that are on the screen or wait already.</summary>
    void ShowQueued(Campaign campaign);
}

public sealed record Campaign(int Id);

/// <summary>Who hears of the buttons and messages, and how texts look that the service fills in.</summary>
public sealed record CampaignConfiguration(
    SwrveButtonListener ButtonListener, SwrveMessageListener MessageListener,
    Colour PersonalizedTextBackground, Colour PersonalizedTextForeground, Colour DefaultBackground)
{
    /// <summary>The file of the font in which those texts are set; the service's own when empty.</summary>
    public string PersonalizedTextFont { get; init; } = "";

    /// <summary>Where the service keeps its data.</summary>
    public string DataStack => "EU";
}

/// <summary>Stands where the client of an outside service would: it has no campaigns and shows none.</summary>
public sealed class NoCampaigns : ICampaignClient
{
    public IReadOnlyList<Campaign> MessageCenterCampaigns => [];

    public void Start(int appID, string apiKey, CampaignConfiguration configuration)
    {
    }

    public void ShowQueued(Campaign campaign)
    {
    }
}
