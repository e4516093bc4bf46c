/*
 * Builds the evening under the given node and hands back the phase that plays it: a house with
 * beds behind its doorway, and a meadow where the guinea pigs line up. One DropTarget on the house
 * serves both sides, as each guinea pig can be dropped on it and MiniHouse listens to it. Beds,
 * number sprites, guinea pigs and places are matched by index, so Beds needs at least as many
 * entries as Coats.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.GuineaPigs;

public static partial class GuineaPigsScene
{
    /// <summary>In the straw of their house, first those at the back.</summary>
    static readonly Vector2[] Beds = [new(-50, -30), new(6, -26), new(60, -30), new(-30, -60), new(34, -60)];

    static GuineaPigGameSleepPhase Bedtime(SceneObject it, Day day)
    {
        it.Child("Evening").Picture("guineapigs/evening").Scaled(PictureScale).AnswersWhereTapped("games/sparkle", Burst.Touch);
        var house = it.Child("House").At(240, -28).Sized(440, 400);
        house.Child("Walls").Picture("guineapigs/house").Scaled(PictureScale).With<ContactShadow>()
            .Touchable().AnswersTap("games/boing");
        var door = house.Child("Doorway").At(0, -110).Sized(180, 130).Scaled(1.35f).With<Mask>(mask => mask.CornerRadius = 20);
        door.Child("Inside").Stretched().Picture("guineapigs/house-inside");
        door.With(new Light { From = door.Child("Lamp").At(Anchor.Top), Bright = "#fff6e0", Dark = "#e0b48c" });
        // Select is lazy, so the sleepers are made only where [.. beds] runs below, after the
        // shutter. Going through beds twice would make a second set.
        var beds = Beds.Select((at, i) => GuineaPig(door, i, at.X, at.Y, 46).Add(new GuineaPigInHouse { soundBank = day.Bank }));
        // At 134 in a doorway 130 high, the mask hides it until CloseDoor brings it down to 78.
        var shutter = door.Child("Door").At(0, 134).Sized(180, 130).Picture("guineapigs/house-door");
        var numbers = Enumerable.Range(1, Coats.Length).Select(number => Resources.Sprite($"guineapigs/number-{number}"))
            .ToArray();
        var badge = house.Child("Number").At(0, 74).Sized(120, 120).Plain(Colour.White).Off();

        var meadow = it.Child("In the Moonlight");
        meadow.With(new Light { From = meadow.Child("Moon").At(-4, 186), Bright = "#fff3d6", Dark = "#9a9cd6" });
        Person(meadow, day, "Odrey", 245, -215, -92);
        Person(meadow, day, "Zorla", 200, -95, -116);
        var line = meadow.Child("Line");
        var held = meadow.Child("Held");
        var guineaPigs = new List<GuineaPigToSleep>();
        var target = house.Add<DropTarget>(target => target.Wobbles = false);
        for (var i = 0; i < Coats.Length; i++)
        {
            guineaPigs.Add(GuineaPig(line, i, -FarAway - i * 40, -222, 88)
                .With<DragOnto>(drag => (drag.Above, drag.StaysWhereDropped, drag.Targets) = (held, true, [target]))
                .Add(new GuineaPigToSleep { soundBank = day.Bank, GuineaPigColorType = Coats[i] }));
        }
        // Place 0 is at x -30, place 1 at -130, with heights -222 and -212 by turns. As the line
        // gets shorter, the last places stay empty.
        return it.Add(new GuineaPigGameSleepPhase
        {
            Day = day,
            miniHouse = house.Add(new MiniHouse
            {
                Target = target,
                guineaPigsInHouse = [.. beds],
                counter = badge.Add(new GuineaPigCounter { soundBank = day.Bank, numbers = numbers }),
                door = shutter,
            }),
            guineaPigs = guineaPigs,
            places = [.. Enumerable.Range(0, Coats.Length).Select(i => new Vector2(-30 - i * 100, i % 2 == 0 ? -222 : -212))],
        });
    }
}
