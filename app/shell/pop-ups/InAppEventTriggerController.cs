using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>
/// Shows messages for grown-ups when what they wait for happens. The app has none of its own, so until somebody gives it some and
/// calls <see cref="Initialize"/> nothing is ever shown.
/// </summary>
public sealed class InAppEventTriggerController : BehaviourSingletonDoNotDestroy<InAppEventTriggerController>
{
    public bool initialized { get; private set; }

    /// <summary>The messages that may come in this run.</summary>
    public List<PopUpDataObject> eligiblePopUps { get; private set; } = [];

    /// <summary>Where the messages come from; none when not set.</summary>
    public Func<List<PopUpDataObject>>? Source { get; set; }

    static IPlayerPrefsManager Preferences => AppController.Instance!.PlayerPrefsManager;

    /// <summary>Counts one start of the app for every message.</summary>
    public void Initialize()
    {
        eligiblePopUps = GetAllEligiblePopUps();
        foreach (var popUp in eligiblePopUps)
            Preferences.SetPopUpCoolDown(popUp.Id, Preferences.GetPopUpCoolDown(popUp.Id) - 1);
        initialized = true;
    }

    public List<PopUpDataObject> GetAllEligiblePopUps() => Source?.Invoke() ?? [];

    public void TriggerEvent(string name)
    {
        if (initialized)
            DisplayPopUpList(eligiblePopUps.FindAll(popUp => popUp.triggerEvent == name && IsReady(popUp)));
    }

    public bool HasEventForTrigger(string name, bool validateCooldown) =>
        eligiblePopUps.Exists(popUp => popUp.triggerEvent == name && (!validateCooldown || IsReady(popUp)));

    static bool IsReady(PopUpDataObject popUp) => Preferences.GetPopUpCoolDown(popUp.Id) <= 0;

    /// <summary>Shows one after the other, until somebody follows what one of them offers.</summary>
    public void DisplayPopUpList(List<PopUpDataObject> list)
    {
        if (list.Count == 0)
            return;
        DisplayPopUp(list[0], actionTaken =>
        {
            if (!actionTaken)
                DisplayPopUpList(list[1..]);
        });
    }

    public void DisplayPopUp(PopUpDataObject? popUp, Action<bool> onClosed)
    {
        if (popUp == null || !PopUpController.instance.Exists())
            return;
        Preferences.SetPopUpCoolDown(popUp.Id, popUp.triggerFrequency);
        PopUpController.instance.ShowPopUp(popUp, onClosed);
    }
}
