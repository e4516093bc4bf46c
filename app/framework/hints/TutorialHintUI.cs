using Engine;
using UIExtensions;

namespace QUIB.Framework;

/// <summary>
/// Lets a pointing hand appear on its object, to say "touch this". Also the base of pieces and targets of many games.
/// </summary>
public class TutorialHintUI : Component
{
    /// <summary>The hand, once it was shown for the first time.</summary>
    public SceneObject? hintImage;

    public void ShowHint() => ShowHint(1);

    public void ShowHint(float scale)
    {
        if (hintImage.Exists())
        {
            hintImage.SetActive(true);
        }
        else
        {
            // Hanging something under an object takes its size.
            var size = Transform.SizeDelta;
            hintImage = Object.AddBlueprintChild(HintHand.Blueprint, "hint").At(0, 0);
            Transform.SizeDelta = size;
        }
        hintImage.Transform.LocalScale = new(scale, scale, 1);
    }

    /// <summary>Shows the hand where it would stand on this object, but above everything under the given one.</summary>
    public void ShowHint(SceneObject parent)
    {
        ShowHint(1);
        hintImage!.SetParent(parent);
        hintImage.MoveToFront();
    }

    public void HideHint() => hintImage.OrNone()?.SetActive(false);
}
