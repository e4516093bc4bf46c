/*
 * Builds the close view of the table under the given node and returns the phase that runs it. The
 * guinea pig's DropTarget is shared: the panel sets it as the goal of each thing it deals, and
 * GuineaPigOnTable reacts to what lands there. The guinea pig has goals of its own, the two strips
 * of grass beside the table. Things and guinea pig are both carried in the same "Held" node.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigInteractableObject;

namespace QUIB.Activities.GuineaPigs;

public static partial class GuineaPigsScene
{
    /// <summary>
    /// The panel copies from these for each visit and takes three by default, so there must be at
    /// least that many. Bucket and Tube are not offered.
    /// </summary>
    static readonly Blueprint[] Items =
    [
        Item(InteractableType.Ball, "ball"), Item(InteractableType.Brush, "brush"), Item(InteractableType.Bubble, "bubbles"),
        Item(InteractableType.Carrot, "carrot"), Item(InteractableType.Lettuce, "lettuce"), Item(InteractableType.Radio, "radio"),
        Item(InteractableType.Toothbrush, "toothbrush"), Item(InteractableType.WaterBottle, "bottle"),
    ];

    static GuineaPigGamePlayPhase OnTheTable(SceneObject it, Day day)
    {
        it.Child("Garden").Picture("guineapigs/close-up").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);
        Watches(it, day, "Zorla", 250, 218, -90);
        Watches(it, day, "Kelto", 205, 344, -74);
        // Made between the garden and the table, so it also stands between them in the order of
        // children. Both strips of grass get it as their BehindTable.
        var behind = it.Child("Behind the Table");
        it.Child("Table").At(Anchor.Bottom).Picture("guineapigs/close-up-table").Scaled(PictureScale)
            .AnswersWhereTapped("games/pop", Burst.Touch);
        var sides = new[] { Beside(it, Anchor.Left, behind), Beside(it, Anchor.Right, behind) };
        var panel = it.Child("Panel").At(0, -222).Sized(480, 125);
        panel.Child("Tray").Picture("guineapigs/item-panel").Scaled(PictureScale).AnswersWhereTapped("games/pop", Burst.Touch);

        var table = it.Child("Top");
        var held = it.Child("Held");
        // The DropTarget has to be there before GuineaPigOnTable is added below, which looks it up
        // in OnCreate and relies on finding it.
        var guineaPig = GuineaPig(table, 0, 0, -112, 230).With(out DropTarget pig, target => target.Wobbles = false)
            .With<DragOnto>(drag =>
                (drag.Above, drag.StaysWhereDropped, drag.Targets, drag.LiftedScale) = (held, true, sides, 1.06f));
        // Mirrored before GuineaPigOnTable is added, because that remembers this scale as the one
        // to return to.
        guineaPig.Transform.LocalScale = new(-1, 1, 1);
        // As a child it moves and turns with the guinea pig: under a scale of -1, its x of 104
        // lies 104 to the left.
        var teeth = guineaPig.Child("Teeth").At(104, -22).Sized(110, 100).Add(new GuineaPigTeeth { soundBank = day.Bank });
        it.Child("Back Button").At(Anchor.BottomLeft, 18, 18).Picture("guineapigs/yard-button").With<EquallyLarge>()
            .With(out Button back);
        return it.Add(new GuineaPigGamePlayPhase
        {
            Day = day,
            interactablePanel = panel.Add(new GuineaPigInteractablePanel { interactableObjects = Items, Held = held, GuineaPig = pig }),
            currentGuineaPig = guineaPig.Add(new GuineaPigOnTable
            {
                soundBank = day.Bank,
                table = table,
                guineaPigTeeth = teeth,
                EnableHoverBrushing = true,
            }),
            backButton = back,
        });
    }

    /// <summary>Behind the table, on the side to which the guinea pig never goes.</summary>
    static void Watches(SceneObject it, Day day, string who, float height, float x, float y)
    {
        var person = Person(it, day, who, height, x, y);
        person.Transform.LocalScale = new(-1, 1, 1);
        person.Get<SkeletonGraphic>()!.AnimationName = "lean-in";
    }

    /// <summary>The grass to one side of the table.</summary>
    static DropTarget Beside(SceneObject it, Anchor side, SceneObject behind) =>
        it.Child("Beside the Table").At(side).Sized(105, ScreenHeight).With(new ThrowOffTableArea { BehindTable = behind })
            .Add<DropTarget>(target => (target.Wobbles, target.Reach) = (false, 0));

    static Blueprint Item(InteractableType type, string picture) => new(type.ToString(), it =>
    {
        // The panel fetches both EventTrigger and DragOnto from each copy without a null check, so
        // neither may be left out. It also fills in the drag's targets, which are not known here.
        it.Sized(110, 110).Touchable().With<EventTrigger>().With<DragOnto>();
        it.Child("Picture").Sized(104, 104).Picture("guineapigs/item/" + picture, image => image.KeepsRatio = true)
            .With<ContactShadow>(shadow => shadow.IsFlat = type is InteractableType.Brush or InteractableType.Toothbrush);
        it.With(new GuineaPigInteractableObject { Type = type });
    });
}
