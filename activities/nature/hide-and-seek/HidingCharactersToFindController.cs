/*
 * Builds the row of friends shown before the game and removes it when the countdown ends, the same
 * signal that makes the hiding ones visible. ClothingTheme must be set before
 * GenerateHidingCharacters, which dresses each copy as it is made. PlayGiggleWithDelay then works
 * on the copies kept in hidingCharacters.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.HideAndSeek.HidingSpotCharacterController;

namespace QUIB.Activities.HideAndSeek;

/// <summary>The row in which friends show themselves before they hide. They giggle, and can't be touched.</summary>
public sealed class HidingCharactersToFindController : Component
{
    const float WidestStep = 150;
    const float RowWidth = 900;

    /// <summary>In a long row every other one stands further back.</summary>
    const int MostSideBySide = 5;
    const float BackRow = 46;
    const float BackRowSize = 0.9f;

    static readonly MinMax GiggleDelay = new(3, 3.25f);

    readonly List<SceneObject> hidingCharacters = [];

    public CharacterClothingTheme ClothingTheme { get; set; }

    /// <summary>Somebody giggles.</summary>
    public static Signal<HidingSpotCharacterController> sound = new();

    protected override void OnCreate() => CountdownController.countdownCompleted += OnCountdownCompleted;

    /// <summary>
    /// Replaces an earlier row. The list needs at least count blueprints, as the first ones are
    /// taken in order.
    /// </summary>
    public void GenerateHidingCharacters(int count, IReadOnlyList<Blueprint> characters)
    {
        foreach (var old in hidingCharacters)
            old.Destroy();
        hidingCharacters.Clear();
        // Three friends stand 150 apart, at -150, 0 and 150; nine get 900 / 9 = 100, from -400 to
        // 400.
        var step = Math.Min(WidestStep, RowWidth / count);
        for (var i = 0; i < count; i++)
        {
            var it = characters[i].CopyTo(Object);
            it.Get<HidingSpotCharacterController>()!.UpdateCharacterClothesSet(ClothingTheme);
            it.At((i - (count - 1) / 2f) * step, 0);
            // With nine friends, those at 1, 3, 5 and 7 move up, shrink and go behind their
            // neighbours.
            if (count > MostSideBySide && i % 2 == 1)
            {
                it.Transform.AnchoredY = BackRow;
                it.Scaled(BackRowSize).MoveToBack();
            }
            if (Game.Chance.Next(2) == 0)
                it.Transform.LocalScale *= new Vector3(-1, 1, 1);
            hidingCharacters.Add(it);
        }
    }

    public void PlayGiggleWithDelay()
    {
        // Each friend draws a delay of their own, so they don't giggle in unison.
        foreach (var it in hidingCharacters)
            Tween.Delay(it, GiggleDelay.Draw(), () => Giggle(it));
    }

    static void Giggle(SceneObject it)
    {
        it.Get<SkeletonGraphic>()!.AnimationState!.PlayOnce(foundAnimation, idleAnimation);
        sound.Raise(it.Get<HidingSpotCharacterController>()!);
    }

    void OnCountdownCompleted() => Object.Destroy();
}
