/*
 * Checks what covers the screen while something loads: the cover of a scene whose content is
 * missing, and the display shown during a change of scene.
 */
using Engine;
using QUIB.Framework;

namespace App.Tests.Framework;

public class LoadingTests : AppTest
{
    [Fact]
    public void ASceneWhoseOwnContentIsMissingShowsItsFallbackAndOpensItsCover()
    {
        Scenes.Register("Farm", root =>
        {
            var board = root.Child("Board").With<Canvas>();
            root.Child("Loader").With(new AssetBundleLoader
            {
                assetBundleParent = board,
                loadScreen = LoadingDisplay.AddCover(root),
                assetBundlePrefab = new("Meadow", it => it.Sized(500, 500).Touchable()),
            });
        });
        Player.Enter("Farm");
        Player.Wait(1.2f);
        // The tap needs both: the fallback must have been built, and the cover must no longer
        // catch the touch.
        Player.Tap("Meadow");
    }

    /// <summary>
    /// The display appears at some point between 0.4 and 0.6 s, so a quick change never flashes it.
    /// </summary>
    [Theory]
    [InlineData(0.4f, false)]
    [InlineData(0.6f, true)]
    public void OnlyASlowChangeOfSceneIsCovered(float seconds, bool isCovered)
    {
        Scenes.Register("Any", root => LoadingDisplay.AddTo(root));
        Player.Enter("Any");
        var loading = Scenes.Find<ActivityLoading>()!;
        // Searches inactive objects as well, because the display may be switched off while it is
        // hidden.
        float Alpha() => loading.Object.Find<CanvasGroup>(inactive: true)!.Alpha;

        loading.PrepareToShowDisplay("Farm");
        Player.Wait(seconds);
        Assert.Equal(isCovered ? 1 : 0, Alpha());

        loading.HideLoadingDisplay("Farm");
        // Long enough for a late appearance to show itself, if hiding had not cancelled it.
        Player.Wait(1);
        Assert.Equal(0, Alpha());
    }
}
