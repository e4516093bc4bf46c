/*
 * Registers two scenes around the map. The first builds the real map and adds an object that sends
 * it forward once a second, so it is in motion without a finger. The second lets snow fall and
 * wires a panel with slider, number and buttons to the controller that tunes it.
 */
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>
/// The map at work, to be measured: <c>./run --scene "Map turning" --bench 600</c>; and its snow, to be tuned:
/// <c>./run --scene Snow</c>.
/// </summary>
static class MapSamples
{
    public static void Register()
    {
        Scenes.Register("Map turning", root =>
        {
            MapScene.Build(root);
            root.Child("Finger").With<EndlessTurns>();
        });
        Scenes.Register("Snow", Snow);
    }

    static void Snow(SceneObject root)
    {
        var screen = root.Child("Winter").With<Canvas>();
        screen.Child("Sky").Stretched().Plain("#8fb7d6");
        var snow = screen.Child("Snow").At(0, 600 + Screen.MostBeyond).Sized(2048, 10).Emits(ParticleLook.Snow);

        // The panel starts switched off; the controller gets it as its menu, together with the
        // button that toggles it.
        var panel = screen.Child("Panel").At(Anchor.Bottom, 0, 60).Sized(1100, 180).Plain("#f7f1e3", cornerRadius: 40).Off();
        var rate = panel.Child("Rate").At(-60, 0).Sized(600, 40).Plain("#e6dccb", cornerRadius: 20);
        var knob = rate.Child("Knob").Sized(80, 80).Plain("#35b6a6", cornerRadius: 40).Touchable();
        // The initializer builds the remaining parts while it fills the controller, so all
        // references are set before it joins the screen.
        screen.With(new SnowDebugController
        {
            ParticleSystems = [snow.Get<Particles>()!],
            MenuParent = panel,
            SnowMenuToggleButton = screen.Child("Tune").At(Anchor.TopRight, -36, -36).Picture("ui/button/config").With<Button>()
                .Get<Button>(),
            SnowRateSlider = rate.Add<Slider>(slider => (slider.Handle, slider.Max, slider.Value) = (knob, 4, 1)),
            SnowEmitText = panel.Child("Number").At(-460, 0).Sized(140, 80).Label("", 44, "#3a2b33").Get<Text>(),
            SnowResetButton = panel.Child("Again").At(420, 0).Picture("ui/button/replay").With<Button>().Get<Button>(),
        });
    }

    sealed class EndlessTurns : Component
    {
        protected override void OnStart() => Repeat(1, Turn);

        /// <summary>
        /// Needs a map controller in the scene, which MapScene.Build has to provide before the
        /// first turn.
        /// </summary>
        void Turn() => Scenes.Find<ScrollingMapController>()!.MapForward(0, Ease.InSine);
    }
}
