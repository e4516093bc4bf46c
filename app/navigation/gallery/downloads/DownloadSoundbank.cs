using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>The music of the galleries, and the word of welcome to the one with films for a journey.</summary>
public sealed class DownloadSoundbank : SoundController
{
    const float MusicFadeSeconds = 1;
    const float SecondsToWelcome = 2;

    public MusicAsset zuveDedodivMusic = new("gallery/zuveDedodivMusic") { isLooping = true };
    public VoiceOverAsset downloadGalleryVO = new("gallery/downloadGalleryVO");

    bool hasStarted;

    protected override void StartListening()
    {
        base.StartListening();
        SceneControllerBase.started += SceneStarted;
        SceneControllerBase.firstStarted += SceneFirstStarted;
        GalleryItemController.selected += ItemSelected;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // All screens share this volume, and the gallery may be left while its music still comes in.
        zuveDedodivMusic.SetVolume(1);
    }

    void SceneStarted()
    {
        // Screens that open on top of the gallery start too.
        if (hasStarted)
            return;
        hasStarted = true;
        zuveDedodivMusic.Play(1);
        zuveDedodivMusic.SetVolume(0);
        Tween.Value(Object, 0, 1, MusicFadeSeconds, zuveDedodivMusic.SetVolume);
    }

    void SceneFirstStarted()
    {
        if (Scenes.Current.Name == GalleryItemController.DownloadGallery)
            Delay(SecondsToWelcome, Welcome);
    }

    void Welcome() => downloadGalleryVO.Play(1);

    void ItemSelected(IActivityDataObject record)
    {
        // Without the network the child stays here.
        if (AppController.sceneTransitionInProgress)
            zuveDedodivMusic.Stop();
    }
}
