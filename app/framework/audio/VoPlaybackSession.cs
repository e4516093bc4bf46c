using Engine;

namespace QUIB.Framework;

public interface IPlaybackSession
{
    IEnumerator<Wait> StartPlaying();
}

/// <summary>What music and effects answer when they are played: there is nothing to chain.</summary>
public sealed class BasicPlaybackSession : IPlaybackSession
{
    public IEnumerator<Wait> StartPlaying() => throw new NotImplementedException();
}

/// <summary>Lines spoken one after the other, until the last one has ended, or somebody else speaks or silences them.</summary>
public sealed class VoPlaybackSession : IPlaybackSession
{
    readonly Queue<VoiceOverAsset> _clipList = new();
    IVoiceOverPlayer? _voiceOverPlayer;
    bool _interrupt;

    public VoPlaybackSession(VoiceOverAsset first) => AddToQueue(first);

    public VoPlaybackSession Then(VoiceOverAsset? next)
    {
        AddToQueue(next);
        return this;
    }

    public void AddToQueue(VoiceOverAsset? next)
    {
        if (next == null)
            Log.Error("Next audio clip in chain is null, skipping");
        else
            _clipList.Enqueue(next);
    }

    public void Interrupt() => _interrupt = true;

    public IEnumerator<Wait> StartPlaying()
    {
        _interrupt = false;
        while (!_interrupt && _clipList.TryDequeue(out var line))
        {
            if (line.AudioFiles.Count == 0)
            {
                Log.Error(line.Name + " asset does not contain any audioclips");
                continue;
            }
            _voiceOverPlayer ??= Scenes.Find<VoiceOverPlayer>();
            _voiceOverPlayer!.Play(line);
            var spoken = _voiceOverPlayer.CurrentClip;
            yield return Wait.Seconds(spoken!.Length);
            if (_voiceOverPlayer.CurrentClip != spoken)
                _interrupt = true;
        }
        _interrupt = false;
    }
}
