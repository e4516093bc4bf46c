namespace KVT.VornPlatform.Core;

/// <summary>How far a load has come. The progress is a fraction from 0 to 1, and 0 unless the load is under way.</summary>
public class PreloadingAppEventArgs(float progressPercent, PreLoadingStatus status, DataSource source) : EventArgs
{
    public float ProgressPercent { get; } = progressPercent;
    public PreLoadingStatus Status { get; } = status;
    public DataSource Source { get; } = source;
}
