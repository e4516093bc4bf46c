/*
 * Carries a copy of a stamp under the finger from its drawer to the cake. Make puts the copy on
 * the top canvas, the drag handlers move it, and letting go hands the position to the decoration
 * stage, after which the copy is destroyed.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>A stamp that a child pulls out of its drawer and carries onto the cake.</summary>
public sealed class CarriedStamp : Component, IBeginDrag, IDrag, IEndDrag
{
    const float GoesSeconds = 0.2f;

    /// <summary>The drawer lies below the cake.</summary>
    public static readonly Vector2 WayOut = new(0, 60);

    public required BirthdayCakeDecorationStage stage;

    public static SceneObject Make(BirthdayCakeDecorationStage stage, BirthdayCakeStampTool tool)
    {
        var it = tool.topStampBlueprint.CopyTo(TopCanvas.Of(stage.Object)!.Object);
        it.Touchable().Add(new CarriedStamp { stage = stage });
        return it;
    }

    public void OnBeginDrag(PointerData pointer) => OnDrag(pointer);

    public void OnDrag(PointerData pointer)
    {
        var place = Camera.Showing(Object).ToWorld(pointer.Position);
        // Keeps Z, so the stamp stays at its depth.
        Transform.Position = Transform.Position with { X = place.X, Y = place.Y };
    }

    public void OnEndDrag(PointerData pointer)
    {
        // The stage places a stamp of its own, so the copy goes at once; if refused, it shrinks
        // away first.
        if (stage.PlaceStampSprite(pointer.Position))
            Object.Destroy();
        else
            Tween.Scale(Object, 0, GoesSeconds).Ease(Ease.InBack).OnComplete(Object.Destroy);
    }

    protected override void OnDisable() => Object.Destroy();
}
