using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>Backgrounds that the content service dresses the app's screens with.</summary>
public static class ThemePictures
{
    /// <summary>The shape from which on screens have pictures of their own.</summary>
    const float WideRatio = 16f / 9;

    public static bool IsWide => Screen.Ratio >= WideRatio;

    /// <summary>None without a theme, or while its picture is not on the device.</summary>
    public static Sprite? Find(string key) => AppController.Instance.OrNone() is { } app
        && app.DataManager.GetCurrentThemeCustomizationObject() is { } theme
            ? app.ThemeDataProvider.GetThemedAsset<Sprite>(key, theme)
            : null;

    /// <summary>Dresses a loading display, which keeps its own picture where the theme has none.</summary>
    public static bool DressLoading(Image? background)
    {
        if (!background.Exists() || Find(IsWide ? "loading_bg_wide" : "loading_bg") is not { } picture)
            return false;
        background.Sprite = picture;
        var cover = background.Object.GetOrAdd<AspectFitter>();
        (cover.Mode, cover.Ratio) = (AspectMode.CoverParent, picture.Size.X / picture.Size.Y);
        return true;
    }
}
