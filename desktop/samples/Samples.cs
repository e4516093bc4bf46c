/*
 * Enters the sample scenes under the names by which they can be started. Each entry pairs a name
 * with the function that fills the root it is given. Shell, map and framework samples register
 * their own, so a new scene of those kinds belongs there.
 */
using Engine;

namespace Zorla.Desktop;

/// <summary>Small scenes to look at and to measure, beside those of the app: <c>./run --scene "Sample touch"</c>.</summary>
static class Samples
{
    public static void Register()
    {
        Scenes.Register("Sample touch", TouchSample.Build);
        Scenes.Register("LookInterface", LookInterface.Build);
        Scenes.Register("Stress", Stress.Build);
        Scenes.Register("LookText", LookText.Build);
        Scenes.Register("LookTweens", LookTweens.Build);
        Scenes.Register("LookMotion", LookMotion.Build);
        Scenes.Register("LookDepth", LookDepth.Build);
        Scenes.Register("LookPainting", LookPainting.Build);
        Scenes.Register("LookBlocks", LookBlocks.Build);
        Scenes.Register("LookDrags", LookDrags.Build);
        Scenes.Register("LookEffects", LookEffects.Build);
        Scenes.Register("LookDrawers", LookDrawers.Build);
        Scenes.Register("LookVehicles", LookVehicles.Build);
        Scenes.Register("LookFigures", LookFigures.Build);
        ShellSamples.Register();
        MapSamples.Register();
        FrameworkSamples.Register();
        Scenes.Register("Cast", root => CastSample.Build(root, "idle"));
        // Each round of the loop has its own clip, so each function keeps the one its scene is
        // named after, such as jump for "Cast jump".
        foreach (var clip in new[] { "walk", "jump", "laugh", "cry" })
            Scenes.Register($"Cast {clip}", root => CastSample.Build(root, clip));
    }
}
