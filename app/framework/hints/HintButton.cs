using Engine;

namespace QUIB.Framework;

/// <summary>How the button looks with which a child asks for help: <c>game.hintButton = HintButton.AddTo(canvas)</c>.</summary>
public static class HintButton
{
    const float Margin = 36;

    /// <summary>Puts it into the upper right corner, across from the way back, equally large on every canvas.</summary>
    public static Button AddTo(SceneObject canvas)
    {
        var scale = canvas.Transform.Width / 2048;
        var it = canvas.Child("Hint Button").Picture("ui/button/hint")
            .At(Anchor.TopRight, -Margin * scale, -Margin * scale).With<EquallyLarge>();
        it.With<HintButtonController>(hint => hint.hintSound = it.Child("Sound").Add<AudioSource>(
            source => source.Clip = Resources.Sound("hint/hintSound")));
        return it.GetOrAdd<Button>();
    }
}
