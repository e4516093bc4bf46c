using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Shadow;

/// <summary>
/// A picture of an activity, in its frame. A child taps it or pulls it into the tent. The game makes a few at the start and uses
/// them in each round.
/// </summary>
public sealed partial class ShadowOption : ShadowPiece, IBeginDrag, IEndDrag
{
    /// <summary>Of the picture in the frame, while its likeness is under a finger.</summary>
    const float AwayOpacity = 0.3f;

    const float ReturnSeconds = 0.2f;

    PointerData? finger;
    SceneObject? carried;

    /// <summary>From the finger to the carried picture, in the world.</summary>
    Vector3 grip;

    public required Image Option;

    /// <summary>The frame behind the picture.</summary>
    public required Image Outline;

    public required Button Button;

    /// <summary>Its place among the options.</summary>
    public int Index;

    public ShadowGameController? controller;

    /// <summary>Where the chosen picture was let go; none after a tap.</summary>
    public Vector3? DroppedAt { get; private set; }

    public static Signal pictureTaken = new();

    protected override void OnStart()
    {
        Option.Enabled = false;
        Button.Clicked += ButtonClick;
    }

    /// <summary>Vanishes at once.</summary>
    public void Shrink() => Transform.UniformScale = 0;

    /// <summary>Without a picture there is no frame.</summary>
    public void SetOutlineSprite(Sprite? sprite)
    {
        ToggleBackground(sprite != null);
        if (sprite != null)
            Outline.Sprite = sprite;
    }

    public void ToggleBackground(bool state) => Outline.Enabled = state;

    public void SetItemSprite(Sprite sprite) => (Option.Enabled, Option.Sprite) = (true, sprite);

    public override void Conceal(float delay)
    {
        interacted = true;
        LetGo();
        base.Conceal(delay);
    }

    public override void AnsweredIncorrect()
    {
        if (!interacted)
            Wobble.Shake(Object);
        base.AnsweredIncorrect();
    }

    public void ButtonClick()
    {
        DroppedAt = carried?.Transform.Position;
        LetGo();
        controller.OrNone()?.AnswerSelected(Index);
    }

    void IBeginDrag.OnBeginDrag(PointerData pointer)
    {
        if (carried != null || !Option.Enabled || IsConcealed())
            return;
        finger = pointer;
        carried = Copying.PictureOf(Option.Object, controller!.wonder.Object);
        grip = carried.Transform.Position - pointer.World;
        Option.Alpha = AwayOpacity;
        pictureTaken.Raise();
    }

    protected override void OnFrame()
    {
        if (finger != null)
            carried!.Transform.Position = finger.World + grip;
    }

    void IEndDrag.OnEndDrag(PointerData pointer)
    {
        if (pointer != finger)
            return;
        if (controller!.tentImage.Transform.IsUnder(pointer.Position))
        {
            ButtonClick();
            return;
        }
        Tween.Move(carried!, Option.Transform.Position, ReturnSeconds).Ease(Ease.OutCubic).OnComplete(LetGo);
        finger = null;
    }

    void LetGo()
    {
        carried?.Destroy();
        (finger, carried) = (null, null);
        Option.Alpha = 1;
    }
}
