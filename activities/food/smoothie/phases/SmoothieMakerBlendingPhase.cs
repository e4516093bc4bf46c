using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Smoothie;

/// <summary>The child puts the lid on. Seen from near, Quenby presses the button, and the blender does its loud work.</summary>
public sealed class SmoothieMakerBlendingPhase : SmoothieMakerPhase
{
    const float PressAfter = 1;

    /// <summary>The motor runs down meanwhile.</summary>
    const float WatchAfter = 1.4f;

    bool isPlaced;

    public required SmoothieMakerLid blenderLidOBJ;

    /// <summary>Where the lid is to be dropped, and where it then lies.</summary>
    public required SceneObject blenderDropZone;
    public required SceneObject blenderLidEndPos;
    public required SceneObject lidStars;

    public required SmoothieMakerBlender blender;

    /// <summary>These would be in the way while the view is near.</summary>
    public required SceneObject quenbyParent;
    public required SceneObject characterParent;

    public required SceneObject quenbyArm;
    public required SceneObject blenderButtonEndPos;
    public required SceneObject quenbyArmEndPos;

    /// <summary>All that is seen; how large it is from near, and where its middle lies then.</summary>
    public required SceneObject container;
    public required float zoom;
    public required Vector2 zoomedPlace;

    public static Signal SpawnLidSound = new();
    public static Signal WillStartToBlendVO = new();
    public static Signal BlendSound = new();
    public static Signal BlenderIsLoudVO = new();

    public override void StartPhase()
    {
        base.StartPhase();
        quenbyArm.SetActive(false);
        SpawnLidSound.Raise();
        blenderLidOBJ.LidPlaced += LidPlaced;
        blenderLidOBJ.hintTarget = blenderDropZone;
        lidStars.SetActive(true);
        Tween.Scale(blenderLidOBJ.Object, 1, 0.35f).Ease(Ease.OutBack);
    }

    public override Way? NextMove => isPlaced ? null : new Way.Drag(blenderLidOBJ.Object, blenderLidEndPos);

    void LidPlaced()
    {
        isPlaced = true;
        lidStars.SetActive(false);
        WillStartToBlendVO.Raise();
        var lid = blenderLidOBJ.Object;
        lid.SetParent(blenderLidEndPos);
        Tween.MoveLocal(lid, Vector2.Zero, 0.2f);
        // On the table it is large enough for small fingers.
        Tween.Scale(lid, 1, 0.2f).OnComplete(blender.GetReady);
        Delay(0.2f + PressAfter, PerformBlenderButtonPush);
    }

    void PerformBlenderButtonPush()
    {
        quenbyParent.SetActive(false);
        characterParent.SetActive(false);
        quenbyArm.SetActive(true);
        container.Scaled(zoom).At(zoomedPlace.X, zoomedPlace.Y);
        Tween.Move(quenbyArm, blenderButtonEndPos.Transform.Position, 1).After(0.75f).Ease(Ease.InOutSine).OnComplete(() =>
        {
            PressAnimation.SquashAndStretch(blenderButtonEndPos);
            Tween.Move(quenbyArm, quenbyArmEndPos.Transform.Position, 0.75f).After(0.1f)
                .OnComplete(() => quenbyArm.SetActive(false));
            Delay(0.5f, PerformZoomOutToBlender);
            PerformBlendAnimation();
        });
    }

    void PerformZoomOutToBlender()
    {
        // Those who have waited for it want to see it, too.
        quenbyParent.SetActive(true);
        characterParent.SetActive(true);
        Tween.Scale(container, 1, 1).Ease(Ease.InOutSine);
        Tween.Anchored(container, Vector2.Zero, 1).Ease(Ease.InOutSine);
    }

    void PerformBlendAnimation()
    {
        blender.BlendComplete += BlendComplete;
        blender.BlendFood();
        BlendSound.Raise();
        Delay(0.5f, () => BlenderIsLoudVO.Raise());
    }

    void BlendComplete()
    {
        blender.BlendComplete -= BlendComplete;
        Delay(WatchAfter, EndPhase);
    }
}
