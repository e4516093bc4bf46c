using Engine;
using QUIB.Framework;

namespace Zorla.Desktop;

/// <summary>Each animal takes what it likes, from one finger or from several.</summary>
static class LookDrags
{
    static readonly (string Animal, string Meal)[] Guests =
        [("mouse", "food/cheese"), ("monkey", "fruit/banana"), ("rabbit", "vegetables/carrot"), ("squirrel", "fruit/cherries")];

    public static void Build(SceneObject root)
    {
        var board = root.Child("Board").With<Canvas>();
        board.Child("Background").Stretched().Picture("jigsaw/background");
        for (var i = 0; i < Guests.Length; i++)
        {
            var (animal, meal) = Guests[i];
            var guest = board.Child(animal).At(-690 + 460 * i, -190).Picture($"library/animals/{animal}").Scaled(1.2f);
            guest.With<DropTarget>(it => (it.Takes, it.Spot) = (thing => thing.Object.Name == meal, guest.Child("Paws").At(0, -60)))
                .With<Wobble>(it => it.Growth = 1.15f);
            board.Child(Guests[(i + 1) % Guests.Length].Meal).At(-690 + 460 * i, 330)
                .Picture($"library/{Guests[(i + 1) % Guests.Length].Meal}").Scaled(0.8f).Touchable().With<DragOnto>();
        }
    }
}
