using Engine;

namespace QUIB.Framework;

/// <summary>Switches things off after the map's start and on at the end of the first introduction, or the reverse.</summary>
public sealed class WaitForIntroOnOff : Component
{
    public bool TurnItOn;
    public SceneObject[] ObjectsToToggle = [];
    public float TimeToWait;

    protected override void OnStart()
    {
        ScrollingMapController.ScrollingMapIntroComplete += OnIntroComplete;
        Tween.Delay(Object, TimeToWait, () => Toggle(!TurnItOn));
    }

    void OnIntroComplete() => Toggle(TurnItOn);

    void Toggle(bool on)
    {
        foreach (var it in ObjectsToToggle)
            it.SetActive(on);
    }
}
