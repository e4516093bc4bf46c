using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>The moving strip of the main gallery.</summary>
public sealed class ZuveDedodivScrollRect : ScrollView
{
    public bool monoDragging { get; private set; }

    /// <summary>How far the content can move in all.</summary>
    public float Room => MathF.Max(0, Content!.Transform.Width - Content.Parent!.Transform.Width);

    public new bool IsDragging() => monoDragging;

    public override void OnBeginDrag(PointerData pointer)
    {
        base.OnBeginDrag(pointer);
        monoDragging = true;
    }

    public override void OnEndDrag(PointerData pointer)
    {
        base.OnEndDrag(pointer);
        monoDragging = false;
    }

    /// <summary>A finger that is put on the flying strip stops it, and chooses nothing.</summary>
    protected override void OnFrame()
    {
        if (Input.IsTouched && !monoDragging && Velocity != Vector2.Zero)
            Halt();
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        monoDragging = false;
    }
}
