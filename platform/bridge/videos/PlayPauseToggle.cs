using Engine;

namespace KVT.VornPlatform.Bridge;

/// <summary>Shows what a tap would do: play while the video stands, pause while it plays.</summary>
public sealed class PlayPauseToggle : Component
{
    public VimeoPlayer? vimeoPlayer;
    public DownloadVideoController? downloadVideoPlayer;
    public required SceneObject play;
    public required SceneObject pause;

    protected override void OnFrame()
    {
        var isPlaying = vimeoPlayer != null ? vimeoPlayer.IsPlaying : downloadVideoPlayer?.video is { IsPlaying: true };
        play.SetActive(!isPlaying);
        pause.SetActive(isPlaying);
    }
}
