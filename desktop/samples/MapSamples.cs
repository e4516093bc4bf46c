using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>The map at work, to be measured: <c>./run --scene "Map turning" --bench 600</c>.</summary>
static class MapSamples
{
    public static void Register() => Scenes.Register("Map turning", root =>
    {
        MapScene.Build(root);
        root.Child("Finger").With<EndlessTurns>();
    });

    sealed class EndlessTurns : Component
    {
        protected override void OnStart() => Repeat(1, Turn);

        void Turn() => Scenes.Find<ScrollingMapController>()!.MapForward(0, Ease.InSine);
    }
}
