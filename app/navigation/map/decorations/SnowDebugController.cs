/*
 * Scales how much a set of particle systems emits by a slider's value, and switches their objects
 * off and on for a new start. OnStart notes the rates found at the beginning; ApplyRate multiplies
 * these, not the current ones, so turns of the slider do not add up.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>A panel on which testers tune the snowfall.</summary>
public sealed class SnowDebugController : Component
{
    const float ResetSeconds = 0.1f;

    float[] defaultEmissionRates = [];

    /// <summary>The panel, which comes and goes with the toggle button.</summary>
    public SceneObject? MenuParent;

    public Button? SnowMenuToggleButton;

    /// <summary>Multiplies how much snow falls.</summary>
    public Slider? SnowRateSlider;

    public Button? SnowResetButton;
    public Text? SnowEmitText;
    public Particles[] ParticleSystems = [];

    protected override void OnStart()
    {
        if (SnowRateSlider.Exists())
        {
            // Noted before the first ApplyRate, which overwrites the rates.
            defaultEmissionRates = [.. ParticleSystems.Select(snow => snow.Rate)];
            SnowRateSlider.Changed += ApplyRate;
            ApplyRate(SnowRateSlider.Value);
        }
        if (ParticleSystems.Length == 0)
            return;
        if (SnowResetButton.Exists())
            SnowResetButton.Clicked += ResetParticles;
        if (SnowMenuToggleButton.Exists())
            SnowMenuToggleButton.Clicked += ToggleMenu;
    }

    void ApplyRate(float rate)
    {
        // A usual rate of 20 becomes 30 at 1.5, and then 10 at 0.5.
        foreach (var (snow, usual) in ParticleSystems.Zip(defaultEmissionRates))
            snow.Rate = usual * rate;
        if (SnowEmitText.Exists())
            SnowEmitText.Content = $"{rate:0.00}";
    }

    /// <summary>Lets the snow begin anew.</summary>
    void ResetParticles()
    {
        SwitchSnow(false);
        // The objects stay off for 0.1 seconds in between.
        Delay(ResetSeconds, Restart);
    }

    void Restart() => SwitchSnow(true);

    void SwitchSnow(bool on)
    {
        foreach (var snow in ParticleSystems)
            snow.Object.SetActive(on);
    }

    void ToggleMenu() => MenuParent?.SetActive(!MenuParent.ActiveSelf);
}
