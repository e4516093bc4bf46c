namespace QUIB.Activities.HideAndSeek;

/// <summary>The numbers of one difficulty. Play counts in it, so each scene has its own.</summary>
public sealed class HideAndSeekLevel
{
    /// <summary>How many friends hide.</summary>
    public required int charactersToCollect;

    public int charactersCollected;

    /// <summary>How wide the landscape is; a screen is 1024.</summary>
    public float levelWidth = HideAndSeekScene.ScreenWidth;
}
