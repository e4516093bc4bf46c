using Engine;

namespace QUIB.Framework;

/// <summary>The same for an item of a drawer without an end.</summary>
public sealed class DragViewCustom : DragViewport
{
    EndlessScroller? _ScrollRect;

    protected override bool FindScroller() => (_ScrollRect = Object.FindAbove<EndlessScroller>()) != null;

    protected override void PassBegin(PointerData pointer) => _ScrollRect!.OnBeginDrag(pointer);

    protected override void PassDrag(PointerData pointer) => _ScrollRect!.OnDrag(pointer);

    protected override void PassEnd(PointerData pointer) => _ScrollRect!.OnEndDrag(pointer);
}
