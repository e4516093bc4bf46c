/*
 * Builds one screen of things that react to touch, each with its behaviour attached as a
 * component. Jar and wheel follow a circling finger, the hook takes the end of the cable along,
 * and the ducks answer a tap. A hand, added to the root and not to the board, shows the turn on
 * the wheel when the idle clock's two seconds are up.
 */
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Things that turn, tilt, stretch and burst under a finger. After a while without a touch, a hand shows how.</summary>
static class LookEffects
{
    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("jigsaw/background");

        var jar = board.Child("Jar").At(-680, 130).Picture("smoothie/jar").Touchable()
            .With<CircleDrag>(it => it.TurnsAlong = true);
        var shape = Resources.Sprite("smoothie/jar-mask")!;
        var inside = jar.Child("Inside").Sized(shape.Size.X, shape.Size.Y).With<Mask>(it => it.Shape = shape);
        inside.Child("Juice").Plain("#e2436f").With<LevelLiquid>(it => it.Level = 0.6f);
        jar.Child("Shine").Picture("smoothie/jar-shine");

        var wheel = board.Child("Wheel").At(0, 130).Picture("firetruck/wheel").Touchable()
            .With<CircleDrag>(it => it.TurnsAlong = true);

        var cable = board.Child("Cable").At(680, 420).Picture("garage/cable");
        var hook = board.Child("Hook").At(680, 60).Picture("garage/hook").Touchable().With<DragOnto>(it => it.LiftedScale = 1);
        // The pivot at the top middle makes the hook's upper edge its position, so the cable,
        // which has the hook as its target, can meet it there.
        hook.Transform.Pivot = new(0.5f, 1);
        cable.With<StretchesTo>(it => (it.Target, it.TurnsTarget) = (hook, true));

        for (var i = 0; i < 5; i++)
        {
            var duck = board.Child("Duck").At(-600 + 300 * i, -420).Picture("library/toys/rubber-duck").Touchable();
            duck.OnClick(() =>
            {
                PressAnimation.SquashAndStretch(duck);
                Burst.At(duck, Burst.Click);
            });
        }

        var hand = GestureHand.AddTo(root);
        board.Add<IdleClock>(it => it.Seconds = 2).Idled += () => hand.ShowTurn(wheel);
    }
}
