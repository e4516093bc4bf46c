using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Starts the service for campaigns. Only a build with an account there has one.</summary>
public sealed class SwrveInitializer : Component
{
    // The account, for trying things out and for children.
    public required int sandboxAppID;
    public required string sandboxApiKey;
    public required int productionAppID;
    public required string productionApiKey;

    /// <summary>The file of a font; the service has one of its own.</summary>
    public string inAppMessageCampaignFont = "";

    public Colour personalizedTextBackgroundColor = Colour.White;
    public Colour personalizedTextForegroundColor = Colour.Black;
    public Colour defaultBackgroundColor = Colour.Clear;

    public static SwrveInitializer? Instance { get; private set; }

    protected override void OnCreate()
    {
        if (Instance.Exists())
        {
            Object.Destroy();
            return;
        }
        Instance = this;
        Object.KeepAcrossScenes();
        if (sandboxAppID == 0 || string.IsNullOrWhiteSpace(sandboxApiKey)
            || productionAppID == 0 || string.IsNullOrWhiteSpace(productionApiKey))
        {
            Log.Error("[SwrveInitializer] [Start] : Invalid SWRVE Credentials! "
                + "Please make sure proper SWRVE credentials for sandbox & production are set.");
            return;
        }
        SwrveCampaignController.Instance!.Client.Start(productionAppID, productionApiKey, new(new(), new(),
            personalizedTextBackgroundColor, personalizedTextForegroundColor, defaultBackgroundColor)
        {
            PersonalizedTextFont = inAppMessageCampaignFont,
        });
    }
}
