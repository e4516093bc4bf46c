/*
 * Builds the yard and hands its pieces to GuineaPigGameYardPhase. Table and guinea pigs share the
 * pen, where SortingManager reorders them while the phase runs. What must lie above the pen, from
 * the layer for whoever is held to the bed button, is moved or made in front of it, and the
 * stopper comes before all of these.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public static partial class GuineaPigsScene
{
    static readonly Blueprint Dropping = new("Dropping", it => it.Picture("guineapigs/dropping").Scaled(PictureScale));

    static GuineaPigGameYardPhase Yard(SceneObject it, Day day)
    {
        Sky(it);
        var sun = it.Child("Sun").At(10, 205).Picture("guineapigs/sun").Scaled(0.4f);
        var meadow = Meadow(it);
        var zorla = LooksOn(meadow, day, "Zorla", 200, -300, -62);
        var kelto = LooksOn(meadow, day, "Kelto", 160, -410, -74);

        // Stands among the guinea pigs, by its feet: whoever is behind it is drawn behind it.
        var pen = it.Child("Pen").With<SortingManager>();
        var table = pen.Child("Table").At(318, -201).Sized(330, 210);
        // The points of JumpOffPath count from this foot too: the end at -230 lies 65 units left
        // of the table's edge, as half the width of 330 is 165.
        table.Transform.Pivot = new(0.5f, 0);
        table.Child("Picture").Picture("guineapigs/table").Scaled(PictureScale).With<ContactShadow>();
        var placement = table.Child("Placement").At(0, 64);
        table.With(out DropTarget target, target => target.Spot = placement)
            .With<Wobble>(wobble => (wobble.Growth, wobble.Angle) = (1.04f, 1));
        var held = it.Child("Held");

        // A guinea pig compares its position in the pen with this rectangle's position in the
        // scene, so the two fit only while the pen stays at the scene's origin and unscaled.
        var area = it.Child("Area").At(-155, -190).Sized(550, 130);
        // What lies there lies on the meadow, and under everybody's feet.
        area.SiblingIndex = meadow.SiblingIndex;
        var guineaPigs = new GuineaPigInYard[Coats.Length];
        for (var i = 0; i < guineaPigs.Length; i++)
        {
            // Two rows in turn: the first stands at -385, -150, the second at -260, -225, the
            // third at -135, -150.
            guineaPigs[i] = GuineaPig(pen, i, -385 + i * 125, i % 2 == 0 ? -150 : -225, 84)
                .With<DragOnto>(drag => (drag.Above, drag.StaysWhereDropped, drag.Targets) = (held, true, [target]))
                .Add(new GuineaPigInYard
                {
                    soundBank = day.Bank,
                    GuineaPigColorType = Coats[i],
                    yardArea = area,
                    poop = Dropping,
                });
        }
        held.MoveToFront();

        var stopper = it.Child("Stopper").Stretched().AnswersWhereTapped("games/pop", Burst.Touch);
        var bed = it.Child("Bed Button").At(Anchor.BottomRight, -18, 18).Picture("guineapigs/bed-button").With<EquallyLarge>()
            .With(out Button sleep);
        bed.Off();
        stopper.MoveToFront();
        return it.Add(new GuineaPigGameYardPhase
        {
            Day = day,
            table = table.Add(new Table { Target = target }),
            guineaPigsInYard = guineaPigs,
            zorla = zorla,
            kelto = kelto,
            guineaPigJumpOffPath = table.Add(new JumpOffPath
            {
                startHandle = new(-40, 305),
                endHandle = new(-190, 265),
                endPoint = new(-230, 5),
            }),
            sortingManager = pen.Get<SortingManager>()!,
            sun = sun,
            interactionStopper = stopper,
            sleepButton = sleep,
        });
    }

    /// <summary>
    /// Here x is where the walk in ends: Zorla starts at -600 and comes to -300. The 300 must match
    /// walkInDistance in YardCharacter.
    /// </summary>
    static YardCharacter LooksOn(SceneObject place, Day day, string who, float height, float x, float y) =>
        Person(place, day, who, height, x - 300, y).Add(new YardCharacter { Who = who, soundBank = day.Bank });
}
