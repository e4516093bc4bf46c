using System.Numerics;
using Engine;

namespace QUIB.Framework;

public static class PressAnimation
{
    /// <summary>
    /// Answers a tap like something soft. One that is still moving goes on instead, so that it comes back to its own shape.
    /// </summary>
    public static void SquashAndStretch(SceneObject it)
    {
        if (Tween.IsTweening(it))
            return;
        var scale = it.Transform.LocalScale;
        Tween.Scale(it, scale * new Vector3(0.9f, 1.1f, 1), 0.12f).Ease(Ease.InSine);
        Tween.Scale(it, scale * new Vector3(1.05f, 0.9f, 1), 0.12f).Ease(Ease.InOutSine).After(0.12f);
        Tween.Scale(it, scale, 0.24f).Ease(Ease.OutBack).After(0.24f);
    }

    /// <summary>Lets something soft answer every tap, with a sound. Only a part of it may move.</summary>
    public static SceneObject AnswersTap(this SceneObject it, string sound, SceneObject? moves = null)
    {
        var heard = it.Sound(sound);
        return it.With<EventTrigger>(trigger => trigger.On(PointerKind.Click, _ =>
        {
            SquashAndStretch(moves ?? it);
            heard.Play();
        }));
    }

    /// <summary>Lets something large, such as a wall or a meadow, answer every tap where the finger is.</summary>
    public static SceneObject AnswersWhereTapped(this SceneObject it, string sound, ParticleLook look)
    {
        var heard = it.Sound(sound);
        return it.Touchable().With<EventTrigger>(trigger => trigger.On(PointerKind.Click, pointer =>
        {
            if (pointer.IsDragging)
                return;
            Burst.At(it, pointer.World, look);
            heard.Play();
        }));
    }
}
