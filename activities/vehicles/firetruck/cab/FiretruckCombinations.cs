using Engine;
using static QUIB.Activities.Firetruck.FiretruckGameController;

namespace QUIB.Activities.Firetruck;

/// <summary>Notices when radio, siren, walkie-talkie and horn are heard together: that is very loud.</summary>
public sealed class FiretruckCombinations : Component
{
    /// <summary>How long a honk or a talk counts, and how long it takes until the next such moment.</summary>
    const float cooldown = 4;

    bool radioEnabled;
    bool sirenEnabled;

    // Seconds left.
    float talky;
    float horn;
    float wasLoud;

    public static Signal OnCombinationVeryLoud = new();

    public bool IsLoud => radioEnabled && sirenEnabled && talky > 0 && horn > 0;

    protected override void OnCreate()
    {
        OnHonk += UseHorn;
        OnTalkyActivated += UseTalky;
        OnSirenActivated += SirenOn;
        OnSirenDeactivated += SirenOff;
        OnRadioActivated += RadioOn;
        OnRadioDeactivated += RadioOff;
    }

    protected override void OnFrame()
    {
        wasLoud -= Game.StepSeconds;
        talky -= Game.StepSeconds;
        horn -= Game.StepSeconds;
    }

    void UseHorn()
    {
        horn = cooldown;
        Check();
    }

    void UseTalky()
    {
        talky = cooldown;
        Check();
    }

    void SirenOn()
    {
        sirenEnabled = true;
        Check();
    }

    void SirenOff() => sirenEnabled = false;

    void RadioOn()
    {
        radioEnabled = true;
        Check();
    }

    void RadioOff() => radioEnabled = false;

    void Check()
    {
        if (!IsLoud || wasLoud > 0)
            return;
        wasLoud = cooldown;
        Log.Note("Firetruck Combinations: VERY LOUD!");
        OnCombinationVeryLoud.Raise();
    }
}
