/*
 * Dresses its background on creation and covers the scene until Fade is called.
 */
using Engine;

namespace QUIB.Framework;

/// <summary>Covers a scene until its content stands.</summary>
public sealed class AssetBundleLoadingScreen : Component
{
    public required CanvasGroup _CanvasGroup;
    public Image? bg;
    public required SceneObject fadePanel;
    public float fadeTime = 1;

    protected override void OnCreate() => ThemePictures.DressLoading(bg);

    /// <summary>
    /// A panel at alpha 0 would still be active, so the end of the tween switches it off.
    /// </summary>
    public void Fade() => Tween.Value(Object, 1, 0, fadeTime, alpha => _CanvasGroup.Alpha = alpha)
        .OnComplete(() => fadePanel.SetActive(false));
}
