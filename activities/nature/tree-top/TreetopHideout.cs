/*
 * Scales a resident between nothing and full size to let it look out. OnStart hides it and starts
 * an endless routine with random waits. A click plays the voice and replaces that routine, held in
 * look, with one that begins outside.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.TreeTop;

/// <summary>A hollow or a window in the trunk. Whoever lives there looks out at a tap, and now and then without one.</summary>
public sealed class TreetopHideout : Component
{
    const float ComeSeconds = 0.35f;
    const float GoSeconds = 0.25f;

    static readonly MinMax SecondsInside = new(6, 16);
    static readonly MinMax SecondsOutside = new(2, 3.5f);

    Routine? look;

    public required SceneObject Resident;

    /// <summary>Says hello.</summary>
    public required AudioSource Voice;

    protected override void OnStart()
    {
        Resident.Scaled(0);
        look = Run(LookOutNowAndThen());
        Get<EventTrigger>()!.On(PointerKind.Click, Greet);
    }

    void Greet(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        Voice.Play();
        // Two loops at once would scale the same Resident against each other, so the old one ends
        // first.
        look?.Stop();
        look = Run(LookOutNowAndThen(atOnce: true));
    }

    IEnumerator<Wait> LookOutNowAndThen(bool atOnce = false)
    {
        while (true)
        {
            if (!atOnce)
                yield return Wait.Seconds(SecondsInside.Draw());
            // Only the first round skips the wait inside.
            atOnce = false;
            Tween.Scale(Resident, 1, ComeSeconds).Ease(Ease.OutBack);
            yield return Wait.Seconds(SecondsOutside.Draw());
            Tween.Scale(Resident, 0, GoSeconds).Ease(Ease.InSine);
        }
    }
}
