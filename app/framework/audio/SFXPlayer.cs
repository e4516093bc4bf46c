/*
 * Single effects share one source, so Stop and ChangeVolume act on them together and leave the
 * loops alone. A looping effect gets its own copy of the blueprint, kept under its asset until
 * StopLooping destroys it.
 */
using Engine;

namespace QUIB.Framework;

public interface ISFXPlayer
{
    SoundClip? PlayLooping(AudioClipAssetBase asset);
    void PlayOnce(AudioClipAssetBase asset);
    void PlayOnce(AudioClipAssetBase asset, float volume);
    void Stop();
    void StopLooping(AudioClipAssetBase asset);
    void ChangeVolume(float volume);
}

/// <summary>Plays single effects over each other on one source, and each looping effect on one of its own.</summary>
public sealed class SFXPlayer : Component, ISFXPlayer
{
    public AudioSourceWrapper? _singlePlayAudioSource;

    /// <summary>Makes the source of a looping effect.</summary>
    public Blueprint? _loopingPlayAudioSource;

    /// <summary>
    /// Keyed by the asset object itself, so a loop can be stopped only with the same instance that
    /// started it; another asset with the same paths is a different key.
    /// </summary>
    readonly Dictionary<AudioClipAssetBase, AudioSourceWrapper> _loopingPlayers = [];
    IAudioSource? _singlePlayer;

    IAudioSource Single => _singlePlayer ??= _singlePlayAudioSource!;

    public void PlayOnce(AudioClipAssetBase asset) => Single.PlayOneShot(asset.GetNextClipInOrder());

    public void PlayOnce(AudioClipAssetBase asset, float volume) => Single.PlayOneShot(asset.GetNextClipInOrder(), volume);

    public void Stop() => Single.Stop();

    public void ChangeVolume(float volume) => Single.Volume = volume;

    public SoundClip? PlayLooping(AudioClipAssetBase asset)
    {
        var clip = asset.GetNextClipInOrder();
        // A loop that already sounds is left to run, so repeated calls do not stack sources.
        if (!_loopingPlayers.TryGetValue(asset, out var player))
        {
            _loopingPlayers[asset] = player = _loopingPlayAudioSource!.CopyTo<AudioSourceWrapper>(Object);
            player.PlayAndSetClip(clip);
        }
        else if (!player.IsPlaying)
        {
            player.PlayOneShot(clip);
        }
        return clip;
    }

    public void StopLoops()
    {
        // Goes over a copy of the keys, since StopLooping removes entries on the way.
        foreach (var asset in _loopingPlayers.Keys.ToArray())
            StopLooping(asset);
    }

    public void StopLooping(AudioClipAssetBase asset)
    {
        // Looks up and forgets in one step: a second stop finds nothing and returns, and a later
        // PlayLooping makes a new source.
        if (!_loopingPlayers.Remove(asset, out var player))
            return;
        player.Stop();
        player.Object.Destroy();
    }
}
