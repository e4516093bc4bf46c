/*
 * Grows into view, waits for a tap or a drag, and tells its listeners when to pour. It does not
 * pour by itself: whoever hears PourStarted tilts it and later calls HidePitcher.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>The jar, taken off the blender. It pours as soon as a child moves or taps it.</summary>
public sealed class SmoothieMakerPitcher : Component, IBeginDrag, IPointerClick
{
    const float GrowSeconds = 0.35f;

    bool pouring;
    bool readyToPour;

    public required SmoothieMakerDrink drink;

    /// <summary>Invite to pour.</summary>
    public required Particles hintingStars;

    public event Action? PourStarted;
    public event Action? DonePouring;

    public bool IsWaiting => readyToPour && !pouring;

    public void ShowPitcher()
    {
        Burst.At(Object);
        Tween.Scale(Object, 1, GrowSeconds).Ease(Ease.OutBack).OnComplete(() =>
        {
            readyToPour = true;
            hintingStars.Play();
        });
    }

    /// <summary>Tips back and is gone.</summary>
    public void HidePitcher()
    {
        // Raised at the start of the way out; tipping back and shrinking take another 0.35 + 0.3 +
        // 0.25 = 0.9 seconds.
        DonePouring.Raise();
        Tween.RotateTo(Object, 0, 0.3f).After(0.35f).OnComplete(() =>
        {
            Burst.At(Object);
            Tween.Scale(Object, 0, 0.25f).Ease(Ease.InBack);
        });
    }

    void IBeginDrag.OnBeginDrag(PointerData pointer) => DragBegins();

    void IPointerClick.OnPointerClick(PointerData pointer) => DragBegins();

    void DragBegins()
    {
        // Ignores touches while it still grows and after the first that counts; pouring is never
        // reset, so PourStarted is raised only once.
        if (!IsWaiting)
            return;
        pouring = true;
        hintingStars.Stop();
        PourStarted.Raise();
    }
}
