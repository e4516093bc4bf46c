using Engine;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Shows an activity as children know it.</summary>
public abstract class ActivityTile : Component
{
    /// <summary>What the tile shows; set before the tile starts.</summary>
    public ActivityDataObject? data;

    public bool showTypeIndicator;

    /// <summary>Stands out over the frame, where the activity has such a picture.</summary>
    public Image? foregroundImage;

    /// <summary>A dark veil over the picture, for whoever counts or downloads on the tile.</summary>
    public SceneObject? BlackFade;
}
