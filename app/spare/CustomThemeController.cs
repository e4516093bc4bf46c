using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The backgrounds of one theme, of which those that it lacks look like its loading screen.</summary>
public sealed class CustomThemeController(ThemeCustomizationDataObject? theme)
{
    const string Loading = "loading_bg";

    public ThemeCustomizationDataObject? Theme => theme;

    public Sprite? GetBackgroundSprite(string key) => key switch
    {
        Loading or "loading_bg_wide" => Find(key),
        "end_activity_bg" or "videoplayer_poster_bg" => Find(key) ?? Find(Loading),
        _ => null,
    };

    Sprite? Find(string key) =>
        theme == null ? null : AppController.Instance.OrNone()?.ThemeDataProvider.GetThemedAsset<Sprite>(key, theme);
}
