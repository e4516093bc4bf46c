using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Garage;

/// <summary>Stars that shine at a place as long as the child holds something that belongs there.</summary>
public sealed class HobbardGarageHintStars : Component
{
    /// <summary>So much of the place they cover.</summary>
    const float Share = 0.8f;

    DragOnto? held;
    SceneObject? stars;

    /// <summary>From now on, places shine for this thing.</summary>
    public static void ShineFor(DragOnto thing) => thing.PickedUp += ShowPlaces;

    static void ShowPlaces(DragOnto thing)
    {
        foreach (var place in thing.Targets)
        {
            if (place.Takes?.Invoke(thing) != false)
                place.Get<HobbardGarageHintStars>()?.Show(thing);
        }
    }

    void Show(DragOnto thing)
    {
        held = thing;
        stars ??= Object.Child("Stars").Emits(ParticleLook.Twinkle with { Area = Transform.Size * Share });
        stars.MoveToFront();
        stars.SetActive(true);
    }

    protected override void OnFrame()
    {
        if (held is not { IsHeld: false })
            return;
        held = null;
        stars!.SetActive(false);
    }
}
