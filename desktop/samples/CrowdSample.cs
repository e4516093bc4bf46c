/*
 * Loads drawing and frame updates together: three stretched layers lie under 150 pictures, and a
 * component on each picture moves it every frame.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>More than any game shows at once: three full layers and 150 moving pictures. Meant for <c>--bench</c>.</summary>
static class CrowdSample
{
    const int Pictures = 150;

    static readonly string[] Things = ["fruit/apple", "fruit/pear", "fruit/banana", "vegetables/carrot", "toys/ball"];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Far").Stretched().Plain("#7cc9f0");
        board.Child("Middle").Stretched(40).Plain("#a5da7bc0", cornerRadius: 80);
        board.Child("Near").Stretched(80).Plain("#ffffff60", cornerRadius: 80);
        for (var i = 0; i < Pictures; i++)
        {
            board.Child($"Thing {i}").Picture($"library/{Things[i % Things.Length]}").Sized(150, 150)
                .With<Wander>(wander => wander.Phase = i);
        }
    }

    sealed class Wander : Component
    {
        public float Phase;

        protected override void OnFrame()
        {
            // Place and turn are worked out afresh from the clock, so no error adds up over the
            // frames. Phase is the picture's index and sets the paths apart; x stays within 900 of
            // the middle, y within 480.
            var time = (float)Game.Time * 0.5f;
            Object.At(900 * MathF.Sin(time + Phase * 1.7f), 480 * MathF.Sin(1.3f * time + Phase)).Turned(40 * MathF.Sin(time + Phase));
        }
    }
}
