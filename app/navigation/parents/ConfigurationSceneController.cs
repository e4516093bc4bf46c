using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Leads the area for grown-ups: shows one of its pages at a time, and puts the gate before those that children shall not reach.
/// </summary>
public sealed class ConfigurationSceneController : SceneController
{
    public const string SceneName = "Configuration";

    const string SubScene = "SUBSCENE";
    const float SecondsToNextRequest = 1.5f;

    static readonly MenuController.MenuConfiguration NoButtons = new(displayBackButton: false);

    bool _requestParentalGateBlocked;
    Routine? _resetRoutine;

    public required SceneObject configMenu;
    public required SceneObject advancedMenu;
    public required SceneObject aboutPage;
    public required SceneObject manageProfilesMenu;
    public required SceneObject manageEmailsMenu;
    public required SceneObject manageActivityDataMenu;
    public required SceneObject manageDeviceInformation;
    public required SoundButtonController soundButton;

    /// <summary>The page shown last.</summary>
    public string currentScreenName { get; private set; } = "";

    public static Signal<string> SubSceneEnter = new();
    public static Signal<string> SubSceneLeave = new();

    protected override void OnCreate()
    {
        base.OnCreate();
        ShowMenu(configMenu);
    }

    protected override void StartListening()
    {
        base.StartListening();
        ParentalLockController.Closed += ResetParentalGateBlockers;
    }

    public void ShowMenu(SceneObject screen)
    {
        foreach (var page in new[]
        {
            configMenu, advancedMenu, aboutPage, manageProfilesMenu, manageEmailsMenu, manageActivityDataMenu,
            manageDeviceInformation,
        })
        {
            page.SetActive(false);
        }
        screen.SetActive(true);

        // Each other page has a way back of its own.
        MenuController.instance.OrNone()?.ManageDisplay(screen == configMenu ? menuConfiguration : NoButtons);
        if (screen == configMenu)
        {
            if (Mixer.Volume == 0)
                soundButton.UpdateState(false);
        }
        else if (screen != aboutPage && screen != manageDeviceInformation)
            SubSceneEnter.Raise(SubScene);

        if (currentScreenName == advancedMenu.Name)
            SubSceneLeave.Raise(screen == configMenu || screen == aboutPage || screen == advancedMenu ? screen.Name : SubScene);
        currentScreenName = screen.Name;
    }

    /// <summary>
    /// Shows a page to whoever passes the gate. More requests do nothing until a moment after that one has been answered.
    /// </summary>
    public void ShowMenuWithParentalGate(SceneObject screen)
    {
        if (_requestParentalGateBlocked)
            return;
        AppController.Instance!.ParentalAgeGate!.RevealForOneTimeVerification(() => Enter(screen), ResetParentalGateBlockers);
        _requestParentalGateBlocked = true;
    }

    void Enter(SceneObject screen)
    {
        // The gate outlives the scene, which may have been left while it came.
        if (!this.Exists())
            return;
        ShowMenu(screen);
        InAppEventTriggerController.Instance.TriggerEvent("config_parent_gate");
        ResetParentalGateBlockers();
        if (screen == advancedMenu)
            SubSceneEnter.Raise(SubScene);
        if (screen == aboutPage && screen.Find<ScrollView>() is { } text)
            text.VerticalPosition = 1;
    }

    public void ResetParentalGateBlockers()
    {
        if (!this.Exists())
            return;
        _resetRoutine?.Stop();
        _resetRoutine = Run(LiftBlock());
    }

    IEnumerator<Wait> LiftBlock()
    {
        yield return Wait.Seconds(SecondsToNextRequest);
        _requestParentalGateBlocked = false;
    }

    /// <summary>Anybody may bring the sound back, but only grown-ups can silence the whole app.</summary>
    public void AskForSound()
    {
        if (Mixer.Volume == 0)
            ToggleSound();
        else
            GrownUps.Only(ToggleSound);
    }

    /// <summary>Switches all sound of the app until it ends.</summary>
    public void ToggleSound()
    {
        var isOn = Mixer.Volume == 0;
        Mixer.Volume = isOn ? 1 : 0;
        // The gate outlives the scene.
        soundButton.OrNone()?.UpdateState(isOn);
    }
}
