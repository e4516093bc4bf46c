using Engine;

namespace QUIB.Framework;

public static class Greeter
{
    /// <summary>Shows somebody of the cast who waves at first, and then only now and then.</summary>
    public static SceneObject Greets(this SceneObject it, string who) =>
        it.Figure(who, "wave").With<RandomAnimationControl>(wave =>
            (wave._RandomAnimationNameToPlay, wave._IdleAnimationName) = ("wave", "idle"));
}
