using Engine;
using KVT.VornPlatform.Bridge;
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
            root.Child("Loader").With<AssetBundleLoader>(loader =>
            {
                (loader.assetBundleParent, loader.loadScreen) = (board, LoadingDisplay.AddCover(root));
                loader.assetBundlePrefab = new("Meadow", it => it.Sized(500, 500).Touchable());
            });
        });
        Player.Enter("Farm");
        Player.Wait(1.2f);
        Player.Tap("Meadow");
    }
}
