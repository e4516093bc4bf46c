/*
 * Builds a night scene in layers, from the sky up to the family, since later children are drawn
 * over earlier ones. The fire is both the source of the family's light and an eye catcher, so it
 * must exist before the family does. Seat makes each figure and returns its object, which lets
 * Build mirror the two on the right towards the fire.
 */
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Figures by a fire at night: they sit, hold things, are lit by it, and look at it or at the star that a finger drags.</summary>
static class LookFigures
{
    public static void Build(SceneObject root)
    {
        var stage = root.Child("Stage").With<Canvas>();
        stage.Child("Night").Stretched().Plain("#26345e");
        stage.Child("Ground").At(0, -400).Sized(2400, 500).Plain("#34513f");
        var fire = stage.Child("Fire").At(0, -230).Sized(90, 130).Plain("#ffb04a", 45).With<EyeCatcher>();
        stage.Child("Star").At(0, 350).Sized(90, 90).Plain("#ffd95a", 45).Touchable()
            .With<DragOnto>(it => it.StaysWhereDropped = true);
        var family = stage.Child("Family").With(new Light { From = fire });
        Seat(family, "Odrey", -560, "sit-on-hold", "with-mug");
        Seat(family, "Kelto", -250, "sit-hold", "with-teddy");
        Seat(family, "Zorla", 300, "sit-on-hold", "with-book").Transform.LocalScale = new(-1, 1, 1);
        Seat(family, "Bramwick", 640, "lean-in").Transform.LocalScale = new(-1, 1, 1);
    }

    static SceneObject Seat(SceneObject family, string name, float x, string pose, string? holds = null)
    {
        var it = family.Child(name).Figure(name, out var figure, pose);
        // With the pivot at the bottom middle, -330 is the height of the seat for each figure,
        // however tall.
        it.Transform.Pivot = new(0.5f, 0);
        it.At(x, -330);
        // Track 2 is for the held thing; without one, as for Bramwick, the pose plays alone.
        if (holds != null)
            figure.AnimationState!.SetAnimation(2, holds, loop: true);
        return it;
    }
}
