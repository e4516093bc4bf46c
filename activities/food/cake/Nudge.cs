using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Lets something that has nothing to do now give way under a finger, and be heard.</summary>
public sealed class Nudge : Component
{
    public static Signal Heard = new();

    public static void It(SceneObject it)
    {
        PressAnimation.SquashAndStretch(it);
        Heard.Raise();
    }

    protected override void OnCreate() => Object.Touchable().GetOrAdd<EventTrigger>().On(PointerKind.Down, _ => It(Object));
}
