namespace QUIB.Framework;

/// <summary>An effect: a single sound over all others, or a loop with a source of its own.</summary>
public sealed class SFXAsset(params string[] sounds) : AudioClipAssetBase(sounds)
{
    SFXPlayer? _SfxPlayer;

    public override bool isLooping { get; set; }

    public override AudioType AudioType => AudioType.Sound;

    public override IPlaybackSession Play(float volume = 1)
    {
        _SfxPlayer = Find(_SfxPlayer);
        if (isLooping)
            _SfxPlayer?.PlayLooping(this);
        else
            _SfxPlayer?.PlayOnce(this, volume);
        return new BasicPlaybackSession();
    }

    /// <summary>Ends this loop; for a single sound, silences every single effect.</summary>
    public override void Stop()
    {
        _SfxPlayer = Find(_SfxPlayer);
        if (isLooping)
            _SfxPlayer?.StopLooping(this);
        else
            _SfxPlayer?.Stop();
    }

    /// <summary>Sets the volume that all single effects share.</summary>
    public void ChangeVolume(float volume)
    {
        _SfxPlayer = Find(_SfxPlayer);
        _SfxPlayer?.ChangeVolume(volume);
    }
}
