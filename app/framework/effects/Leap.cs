using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>How things get over a rim, into a basket or out of it: <c>Leap.Into(toy, heap, 0.4f, top: 2)</c>.</summary>
public static class Leap
{
    /// <summary>
    /// Flies in an arc. At its top the thing becomes a part of the place, so that it falls before or behind what stands there.
    /// </summary>
    /// <param name="top">The height of the arc in the world, of which the screen is ten high.</param>
    /// <param name="falls">Called at the top.</param>
    public static void Into(SceneObject it, SceneObject place, float seconds, float top, Action? falls = null)
    {
        Tween.MoveX(it, place.Transform.X, seconds);
        Tween.MoveY(it, top, seconds / 2).Ease(Ease.OutCirc).OnComplete(() =>
        {
            it.SetParent(place);
            Tween.MoveY(it, place.Transform.Y, seconds / 2).Ease(Ease.InCirc);
            falls?.Invoke();
        });
    }

    /// <summary>Flies in an arc to another place on the same object, so high above the straight way.</summary>
    public static Tween To(SceneObject it, Vector3 place, float seconds, float height)
    {
        var from = it.Transform.LocalPosition;
        return Tween.Value(it, 0, 1, seconds, way =>
            it.Transform.LocalPosition = Vector3.Lerp(from, place, way) + new Vector3(0, height * 4 * way * (1 - way), 0));
    }
}
