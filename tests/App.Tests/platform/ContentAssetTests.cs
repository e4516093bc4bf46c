using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core.Tests;

namespace App.Tests.Platform;

public class ContentAssetTests : PlatformTest
{
    readonly FileServer server = new();
    readonly AppController app;

    public ContentAssetTests()
    {
        server.Files["activity/1/star.png"] = Texture.Create(3, 2).ToPng();
        server["activity/1/star.ogg"] = "no sound at all";
        app = Start();
    }

    string Picture => server.Url + "activity/1/star.png";
    string Sound => server.Url + "activity/1/star.ogg";

    public override void Dispose()
    {
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void APictureComesWithinTheCallOnceItIsOnTheDevice()
    {
        Assert.Null(Get<Texture>(Picture));
        Steps(2);
        Assert.Equal(3, Get<Texture>(Picture)?.Width);
        Assert.Null(Get<Texture>(""));
    }

    [Fact]
    public void ADamagedCopyIsFetchedAgain()
    {
        Get<Texture>(Picture);
        Get<SoundClip>(Sound);
        Steps(2);
        File.WriteAllText(app.StorageController.GetAssetPath(Picture)!, "no picture");

        Assert.Null(Get<Texture>(Picture));
        Steps(2);
        Assert.NotNull(Get<Texture>(Picture));

        Get<SoundClip>(Sound);
        Steps(2);
        Assert.Null(app.StorageController.GetAssetPath(Sound));
    }

    [Fact]
    public void WhoeverAsksForASoundIsAnsweredInALaterStep()
    {
        Get<SoundClip>(Sound);
        Steps(2);
        bool isAnswered = false;
        app.StorageController.GetAsset<SoundClip>(Sound, clip => isAnswered = clip is null);

        Assert.False(isAnswered);
        Steps(1);
        Assert.True(isAnswered);
    }

    T? Get<T>(string address) where T : class
    {
        T? asset = null;
        app.StorageController.GetAsset<T>(address, it => asset = it);
        return asset;
    }
}
