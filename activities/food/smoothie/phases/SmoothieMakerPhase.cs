using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>One step on the way to a smoothie. The game switches its object on for as long as it lasts.</summary>
public abstract class SmoothieMakerPhase : Component
{
    /// <summary>
    /// Shows a child who waits what to do. The game ends it at the next touch. Phases without it ask for the tutorials that the
    /// scene may have instead.
    /// </summary>
    public Onboarding? onboarding;

    /// <summary>Comes after <see cref="StartPhase"/> has returned, never inside it.</summary>
    public event Action? PhaseComplete;

    public virtual void StartPhase()
    {
    }

    /// <summary>Called once for every phase, before the first one starts.</summary>
    public virtual void MakeIngredients(GameTemplateSmoothieMakerObject dataObject)
    {
    }

    /// <summary>The child has asked for help.</summary>
    public virtual void ShowHint()
    {
    }

    /// <summary>The child has not touched anything for a while.</summary>
    public virtual void ShowWay()
    {
    }

    protected void Complete() => PhaseComplete.Raise();

    /// <summary>A hand carries a likeness of a picture from one place to another.</summary>
    /// <param name="scale">For what is hidden; 0 keeps the picture's own.</param>
    protected void ShowDrag(SceneObject picture, SceneObject from, SceneObject to, float scale = 0)
    {
        if (!onboarding.Exists())
            return;
        onboarding.SetDraggedItem(picture, overrideScale: scale);
        onboarding.SetStartLocation(from.Transform.Position);
        onboarding.SetEndLocation(to.Transform.Position);
        onboarding.SetStartAnimationMode(Onboarding.ItemAnimationMode.ExpandAndShrank);
        onboarding.SetEndAnimationMode(Onboarding.ItemAnimationMode.ExpandAndShrank);
        onboarding.SetHandMotionMode(Onboarding.HandMotionMode.DragAndDrop);
        onboarding.StartOnboarding();
    }

    /// <summary>Among things on a shelf, the one to point at: nearest to the middle of the screen.</summary>
    protected static T? MostCentral<T>(IEnumerable<T> things) where T : SmoothieMakerHintUI =>
        things.Where(thing => thing.IsOnScreen).MinBy(thing => MathF.Abs(thing.Transform.X));
}
