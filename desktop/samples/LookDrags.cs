/*
 * Lays out four animals and their meals, to be dragged with DragOnto and taken by DropTarget.
 * Guests and meals with the same index belong together, and the idle hand shows the first pair.
 */
using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Each animal takes what it likes, from one finger or from several. After a while, a hand shows how.</summary>
static class LookDrags
{
    static readonly (string Animal, string Meal)[] Guests =
        [("mouse", "food/cheese"), ("monkey", "fruit/banana"), ("rabbit", "vegetables/carrot"), ("squirrel", "fruit/cherries")];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("jigsaw/background");
        var guests = new SceneObject[Guests.Length];
        var meals = new SceneObject[Guests.Length];
        for (var i = 0; i < Guests.Length; i++)
        {
            var guest = guests[i] = board.Child(Guests[i].Animal).At(-690 + 460 * i, -190)
                .Picture($"library/animals/{Guests[i].Animal}").Scaled(1.2f).With<Wobble>(it => it.Growth = 1.15f);
            // Each meal lies above another animal.
            var meal = meals[i] = board.Child("Meal").At(-690 + 460 * ((i + 3) % 4), 330)
                .Picture($"library/{Guests[i].Meal}").Scaled(0.8f).Touchable().With<DragOnto>();
            guest.With<DropTarget>(it => (it.Takes, it.Spot) = (thing => thing.Object == meal, guest.Child("Paws").At(0, -60)));
        }
        // This needs a loop of its own, since every meal gets all the animals as targets and they
        // must exist first. Which one accepts it is decided by Takes, which compares with that
        // animal's own meal.
        foreach (var meal in meals)
        {
            meal.MoveToFront();
            meal.Get<DragOnto>()!.Targets = [.. guests.Select(guest => guest.Get<DropTarget>()!)];
        }

        var hand = GestureHand.AddTo(root);
        board.Add<IdleClock>(it => it.Seconds = 3).Idled += () => hand.ShowDrag(meals[0], guests[0]);
    }
}
