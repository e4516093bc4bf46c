/*
 * Checks how StorageController hands out pictures and sounds that it first has to fetch from a
 * server. FileServer answers from entries that each test may change, and the helper Get shows what
 * arrived within the call itself. The tests ask once to start a fetch, let steps pass and ask
 * again, so the order of these calls matters.
 */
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
        server.Files["activity/1/song.ogg"] = File.ReadAllBytes(Path.Combine(Resources.Home, "content/sounds/app/sfxSwipe.ogg"));
        // Plain text under the name of a sound arrives like any file but cannot be decoded.
        server["activity/1/noise.ogg"] = "no sound at all";
        app = Start();
    }

    string Picture => server.Url + "activity/1/star.png";
    string Sound => server.Url + "activity/1/song.ogg";
    string DamagedSound => server.Url + "activity/1/noise.ogg";

    public override void Dispose()
    {
        // The run ends first, while the server it may still be asking is there.
        base.Dispose();
        server.Dispose();
    }

    [Fact]
    public void APictureComesWithinTheCallOnceItIsOnTheDevice()
    {
        Assert.Null(Get<Texture>(Picture));
        Steps(2);
        Assert.Equal(3, Get<Texture>(Picture)?.Width);
        Assert.Null(Get<Texture>("no address"));
        Assert.Null(app.StorageController.GetAssetPath("no address"));
    }

    [Fact]
    public void ADamagedCopyIsFetchedAgain()
    {
        Get<Texture>(Picture);
        Get<SoundClip>(DamagedSound);
        Steps(2);
        // Spoils the copy on the device only; the server still has the good picture.
        File.WriteAllText(app.StorageController.GetAssetPath(Picture)!, "no picture");

        // This request finds the spoilt copy, gets nothing and sets off the fetch that the next
        // one profits from.
        Assert.Null(Get<Texture>(Picture));
        Steps(2);
        Assert.NotNull(Get<Texture>(Picture));

        server.Files["activity/1/noise.ogg"] = server.Files["activity/1/song.ogg"];
        Get<SoundClip>(DamagedSound);
        Steps(2);
        app.StorageController.GetAsset<SoundClip>(DamagedSound, clip => Assert.NotNull(clip));
        Steps(2);
        // The damaged sound was asked for repeatedly, yet it may be reported just once.
        Assert.Single(Errors, error => error.Contains("noise.ogg"));
    }

    [Fact]
    public void WhoeverAsksForASoundIsAnsweredInALaterStep()
    {
        Get<SoundClip>(Sound);
        Get<SoundClip>(DamagedSound);
        Steps(2);
        List<bool> answers = [];
        app.StorageController.GetAsset<SoundClip>(Sound, clip => answers.Add(clip is { Length: > 0 }));
        app.StorageController.GetAsset<SoundClip>(DamagedSound, clip => answers.Add(clip is null));

        // Both files are on the device already, and still neither the good nor the damaged sound
        // is answered within the call.
        Assert.Empty(answers);
        Steps(1);
        Assert.Equal([true, true], answers);
    }

    /// <summary>
    /// An answer that comes after the return only sets a local that nobody reads any more, so null
    /// can also mean "not yet".
    /// </summary>
    T? Get<T>(string address) where T : class
    {
        T? asset = null;
        app.StorageController.GetAsset<T>(address, it => asset = it);
        return asset;
    }
}
