namespace Engine;

/// <summary>Fades everything below it together and decides whether fingers reach it.</summary>
public sealed class CanvasGroup : Component, IFade
{
    float alpha = 1;
    bool blocksTouch = true;

    public float Alpha
    {
        get => alpha;
        set
        {
            if (alpha == value)
                return;
            alpha = value;
            Redraw.RequestOrder();
        }
    }

    /// <summary>Off: buttons and other controls below do not react, but still catch the finger.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>Off: fingers pass through everything below.</summary>
    public bool BlocksTouch
    {
        get => blocksTouch;
        set
        {
            if (blocksTouch == value)
                return;
            blocksTouch = value;
            Redraw.RequestOrder();
        }
    }

    /// <summary>Whether controls on this object react, as far as the groups above allow.</summary>
    public static bool Allows(SceneObject it)
    {
        for (var at = it; at != null; at = at.Parent)
        {
            if (at.Get<CanvasGroup>() is { IsInteractable: false, Enabled: true })
                return false;
        }
        return true;
    }

    protected internal override Component CopyLook() => new CanvasGroup { alpha = alpha, BlocksTouch = false };
}
