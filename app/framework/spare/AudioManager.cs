/*
 * Routes each asset to the voice, music or sound player that its AudioType names. Stopping goes by
 * player rather than by asset, and the volume reaches the sound player alone. The players are used
 * without a null check, so each must be set before a call that needs it.
 */
using Engine;

namespace QUIB.Framework;

public interface IAudioManager
{
    void Play(AudioClipAssetBase asset);
    void StopAll();
}

/// <summary>One place from which any asset can be played and everything silenced.</summary>
public sealed class AudioManager : Component, IAudioManager
{
    public SFXPlayer? _sfxAudioPlayer;
    public MusicPlayer? _musicPlayer;
    public VoiceOverPlayer? _voPlayer;

    public void Play(AudioClipAssetBase asset)
    {
        switch (asset.AudioType)
        {
            case AudioType.VoiceOver:
                _voPlayer!.Play(asset);
                break;
            case AudioType.Music:
                _musicPlayer!.Play(asset);
                break;
            // Has to stand before the plain Sound case, which would otherwise take looping assets
            // as well.
            case AudioType.Sound when asset.isLooping:
                _sfxAudioPlayer!.PlayLooping(asset);
                break;
            case AudioType.Sound:
                _sfxAudioPlayer!.PlayOnce(asset);
                break;
            default:
                throw new NotSupportedException($"No player for {asset.AudioType}");
        }
    }

    public void Stop(AudioClipAssetBase asset)
    {
        // The asset only chooses the player and is not passed on: Stop for one sound is the same
        // call as for any other sound.
        switch (asset.AudioType)
        {
            case AudioType.VoiceOver:
                _voPlayer!.Stop();
                break;
            case AudioType.Music:
                _musicPlayer!.Stop();
                break;
            case AudioType.Sound:
                _sfxAudioPlayer!.Stop();
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(asset));
        }
    }

    public void StopAll()
    {
        _sfxAudioPlayer!.Stop();
        _musicPlayer!.Stop();
        _voPlayer!.Stop();
    }

    public void ChangeVolume(float volume) => _sfxAudioPlayer!.ChangeVolume(volume);
}
