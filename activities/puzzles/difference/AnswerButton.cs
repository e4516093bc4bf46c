using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Difference;

/// <summary>
/// Lies over one difference, unseen, in one of the two pictures. A tap finds it, and then a circle is drawn round the thing. A
/// short slide counts as a tap, and so does whatever is let go over it.
/// </summary>
public sealed class AnswerButton : Component, IPointerDown
{
    const float DrawSeconds = 0.4f;
    const float HopSeconds = 0.18f;
    const float HopScale = 1.15f;

    /// <summary>How far a finger may slide, in screen pixels.</summary>
    readonly float mBuffer = 80;

    /// <summary>Heard from a circle that is there already.</summary>
    AudioSource tapped = null!;

    public required EventTrigger eventTrigger;
    public required Button button;

    /// <summary>The circle.</summary>
    public required Image checkMark;

    /// <summary>The place of the difference in the record's list.</summary>
    public int index;

    /// <summary>Says what is different.</summary>
    public SoundClip? voice;

    public event Action<AnswerButton>? OnFoundAnswer;

    public event Action<AnswerButton, PointerData>? touched;

    public bool IsFound => checkMark.Object.ActiveSelf;

    protected override void OnStart()
    {
        tapped = Object.Sound("games/pop3");
        button.Clicked += ClickedOnAnswer;
        eventTrigger.On(PointerKind.EndDrag, EndDrag).On(PointerKind.Drop, Drop);
    }

    public void ClickedOnAnswer()
    {
        // A short slide ends as a tap and as a drag.
        if (IsFound)
            return;
        OnFoundAnswer.Raise(this);
        ShowAnswer();
    }

    public void EndDrag(PointerData pointer)
    {
        if (!pointer.IsCancelled && Vector2.Distance(pointer.PressPosition, pointer.Position) <= mBuffer)
            ClickedOnAnswer();
    }

    public void Drop(PointerData pointer) => ClickedOnAnswer();

    public void ShowAnswer()
    {
        if (IsFound)
            return;
        eventTrigger.Enabled = false;
        button.IsInteractable = false;
        checkMark.FillAmount = 0;
        checkMark.Object.SetActive(true);
        Tween.Value(Object, 0, 1, DrawSeconds, drawn => checkMark.FillAmount = drawn).Ease(Ease.InOutSine);
        Burst.At(Object, Burst.Click);
    }

    /// <summary>The circle hops.</summary>
    public void Celebrate(float after)
    {
        Tween.Scale(checkMark.Object, HopScale, HopSeconds).Ease(Ease.OutQuad).After(after);
        Tween.Scale(checkMark.Object, 1, HopSeconds * 2).Ease(Ease.OutBounce).After(after + HopSeconds);
    }

    void IPointerDown.OnPointerDown(PointerData pointer)
    {
        if (IsFound)
        {
            Wobble.Shake(checkMark.Object);
            tapped.Play();
        }
        touched.Raise(this, pointer);
    }
}
