/*
 * Counts quick taps to open a hidden canvas and fills its text from QuibABDefaults.ConfigValues.
 * The text is written at the start and again when QuibABTesting raises its event.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Lists the values from afar for testers, after some quick taps on a button.</summary>
public sealed class QuibABTestUi : Component
{
    const int TapsToReveal = 3;
    const float SecondsBetweenTaps = 0.5f;

    int taps;
    float sinceTap;
    QuibABTesting? testing;

    /// <summary>A value as the list shows it.</summary>
    public readonly record struct QuibABDebugValue(string Key, string Value)
    {
        public override string ToString() => $"{Key} : {Value}";
    }

    public required SceneObject _hiddenCanvas;
    public required Text _debugText;

    protected override void OnStart()
    {
        testing = QuibABTesting.Instance;
        // The instance is kept in a field so that OnDestroy leaves the same one that was joined
        // here.
        testing.OnInitializedEvent += QuibABTestingInitialized;
        // The values may have come before this object, and then the event has already passed, so
        // the list is filled at once.
        QuibABTestingInitialized();
    }

    protected override void OnDestroy()
    {
        if (testing != null)
            testing.OnInitializedEvent -= QuibABTestingInitialized;
    }

    protected override void OnFrame()
    {
        sinceTap += Game.StepSeconds;
        // Taps at 0, 0.3 and 0.6 seconds reveal the canvas; a gap of half a second starts the
        // count again.
        if (sinceTap >= SecondsBetweenTaps)
            taps = 0;
    }

    /// <summary>For the button.</summary>
    public void RevealClicked()
    {
        sinceTap = 0;
        if (++taps == TapsToReveal)
            _hiddenCanvas.SetActive(true);
    }

    public void Hide()
    {
        taps = 0;
        _hiddenCanvas.SetActive(false);
    }

    public void QuibABTestingInitialized() => _debugText.Content = QuibABDefaults.ConfigValues.Count == 0
        ? "No values"
        : string.Join('\n', QuibABDefaults.ConfigValues.Select(value => new QuibABDebugValue(value.Key, value.Value)));
}
