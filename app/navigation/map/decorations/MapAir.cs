using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Clears the air while the land is enlarged, when roofs reach up into it.</summary>
public sealed class MapAir : Component
{
    public Transition? transition;

    protected override void OnCreate()
    {
        ScrollingMapController.ScrollingMapReturnStarted += Hide;
        ScrollingMapController.ScrollingMapReturnComplete += Show;
        ScrollingMapController.EnteringMapItem += FadeOut;
        ScrollingMapController.EnteringGivenUp += OnGivenUp;
    }

    void Hide() => transition!.Conceal(instant: true);

    void Show() => transition!.Reveal();

    void FadeOut() => transition!.Conceal();

    void OnGivenUp(string location) => Show();
}
