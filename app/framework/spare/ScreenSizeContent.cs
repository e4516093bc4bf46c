using System.Numerics;
using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>What to show, or where, on screens from a certain width in inches on.</summary>
public sealed record ScreenSizeContentItem(float width = 5, Vector2 anchoredPosition = default, SceneObject? gameObject = null);

/// <summary>The base of what differs by the screen's true width.</summary>
public abstract class ScreenSizeContent : Component
{
    /// <summary>From the narrowest to the widest.</summary>
    public ScreenSizeContentItem[] screenSizeItems = [new(4), new(5), new(7)];

    /// <summary>Takes the widest item, whatever the screen.</summary>
    public bool overrideIPhoneX;

    protected int widthIndex;

    public float screenWidthInch { get; private set; }

    public float screenHeightInch { get; private set; }

    protected override void OnCreate()
    {
        GetWidthIndex();
        Apply(-1);
    }

    /// <summary>The last item that the screen is wide enough for; unchanged when there is none.</summary>
    public int GetWidthIndex()
    {
        (screenWidthInch, screenHeightInch) = (Screen.Width / Display.DotsPerInch, Screen.Height / Display.DotsPerInch);
        var reached = Array.FindLastIndex(screenSizeItems, item => item.width <= screenWidthInch);
        return widthIndex = reached < 0 ? widthIndex : reached;
    }

    /// <param name="index">-1 for that of the screen.</param>
    public void Apply(int index)
    {
        if (screenSizeItems.Length > 0)
            Apply(screenSizeItems[overrideIPhoneX ? ^1 : index < 0 ? widthIndex : index]);
    }

    protected abstract void Apply(ScreenSizeContentItem item);
}

/// <summary>Places its object as the screen's width asks for.</summary>
public sealed class PositionByScreenSize : ScreenSizeContent
{
    protected override void Apply(ScreenSizeContentItem item) => Transform.Anchored = item.anchoredPosition;
}

/// <summary>Lets a canvas keep its width or its height; the x of an item's place says how much of which.</summary>
public sealed class ScreenMatchByScreenSize : ScreenSizeContent
{
    public required CanvasScaler canvasScaler;

    protected override void Apply(ScreenSizeContentItem item) => canvasScaler.matchWidthOrHeight = item.anchoredPosition.X;
}
