using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>One step on the way to a smoothie.</summary>
public abstract class SmoothieMakerPhase : GamePhase
{
    /// <summary>What the child can do now; nothing while there is only something to see.</summary>
    public virtual Way? NextMove => null;

    /// <summary>Called once for every phase, before the first one starts.</summary>
    public virtual void MakeIngredients(GameTemplateSmoothieMakerObject dataObject)
    {
    }

    /// <summary>
    /// Takes one of the things on a shelf to where it belongs: the one in the child's hand, or nearest to the middle of the
    /// screen.
    /// </summary>
    protected static Way? Take<T>(IEnumerable<T> things, SceneObject to) where T : SmoothieMakerIngredient =>
        things.Where(thing => thing.IsOnScreen).MinBy(thing => thing.IsHeld ? -1 : MathF.Abs(thing.Transform.X)) is { } piece
            ? new Way.Drag(piece.Object, to, piece.dragTransform)
            : null;
}
