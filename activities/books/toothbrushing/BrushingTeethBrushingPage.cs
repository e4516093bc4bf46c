using System.Numerics;
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.ToothBrushing;

/// <summary>
/// The teeth from close by. A touch brings the brush to them; then it goes with the finger and brushes white whatever it
/// passes, in as many goes as the child likes, until all sparkle.
/// </summary>
public sealed class BrushingTeethBrushingPage : LifeskillsReadalongPage
{
    /// <summary>Progress for each second of movement.</summary>
    const float Speed = 15;

    /// <summary>Between two movements of a finger that goes on; a longer rest does not count.</summary>
    const float MostSecondsToNextMove = 0.1f;

    /// <summary>A tooth that the bristles rub is white after a third of a second.</summary>
    const float WhiterEachSecond = 3;

    /// <summary>So far around them the bristles rub.</summary>
    const float BristleReach = 110;

    /// <summary>From the middle of the mouth. The brush reaches all teeth, but no eye.</summary>
    static readonly Vector2 FarthestTooth = new(400, 130);

    /// <summary>The share of its way to the finger that the brush goes with each movement; the foam trails behind.</summary>
    const float BrushFollows = 0.5f;
    const float FoamFollows = 0.08f;

    const float PupilReach = 34;

    const float TiltAtTeeth = 17.4f;
    const float FlightSeconds = 0.23f;
    const float LayDownSeconds = 0.7f;
    const float FoamRadius = 95;
    const float FoamSize = 0.9f;
    const float Wobble = 25;
    const float SecondsToTurn = 2;
    const float SecondsToNextHint = 4.5f;

    /// <summary>The brush at rest.</summary>
    public required Button toothBrushButton;

    /// <summary>The brush at the teeth: its picture is its first child.</summary>
    public required SceneObject toothBrushEvent;

    public required SkeletonGraphic sparkle;
    public required List<SceneObject> bubbles;

    /// <summary>What is yellow on the teeth, tooth by tooth.</summary>
    public required List<Image> Stains;

    /// <summary>They look after the brush, each from the middle of its eye.</summary>
    public required List<SceneObject> Pupils;

    /// <summary>Arrows that show how to move.</summary>
    public required CanvasGroup tutorialArrowsGroup;

    public float brushingTimerBubbleMaximum = 25;
    public float brushingTimerMaximum = 75;

    /// <summary>How much has been brushed since the page was opened.</summary>
    public float brushingTimer;

    Vector3 brushStartPos;
    Vector3 bubbleStartPos;
    Vector3 toothBrushButtonOriginalPos;
    float toothBrushButtonOriginalRot;

    /// <summary>The bristles without their wobble, and the middle of the foam, seen from the place where the brush arrives.</summary>
    Vector2 bristles;
    Vector2 foam;

    double lastMove;
    bool toothbrushPressed;
    bool brushBrushPressed;

    public static Signal brushMovesToTeeth = new();
    public static Signal brushingStarts = new();
    public static Signal brushingEnds = new();
    public static Signal sparkleRevealed = new();

    public Image RestingPicture => toothBrushButton.Get<Image>()!;

    public Image BrushPicture => toothBrushEvent.Children[0].Get<Image>()!;

    /// <summary>On the bristles, at rest and at the teeth.</summary>
    Image[] Toothpaste => [.. new[] { RestingPicture, BrushPicture }.Select(brush => brush.Object.Children[0].Get<Image>()!)];

    EventTrigger Trigger => toothBrushEvent.Get<EventTrigger>()!;

    bool IsDone => brushingTimer > brushingTimerMaximum;

    protected override void OnCreate()
    {
        base.OnCreate();
        toothBrushButtonOriginalPos = toothBrushButton.Transform.LocalPosition;
        toothBrushButtonOriginalRot = toothBrushButton.Transform.LocalAngle;
        brushStartPos = toothBrushEvent.Transform.LocalPosition;
        bubbleStartPos = bubbles[0].Transform.LocalPosition;
        toothBrushEvent.SetActive(false);
        Trigger.On(PointerKind.BeginDrag, ToothBrushDragBegins).On(PointerKind.Drag, ToothBrushDragContinues)
            .On(PointerKind.EndDrag, _ => ToothBrushDragEnds());
        foreach (var bubble in bubbles)
            bubble.Transform.UniformScale = 0;
        toothBrushButton.Clicked += EngageToothBrush;
    }

    protected override void LayOut()
    {
        brushBrushPressed = false;
        brushingTimer = 0;
        Tween.CancelAll(toothBrushButton.Object);
        // At rest it lies over the paper, which would catch the fingers that land below it.
        toothBrushButton.Object.SetParent(Object);
        toothBrushButton.Object.SetActive(true);
        toothBrushButton.IsInteractable = true;
        toothBrushButton.Transform.LocalPosition = toothBrushButtonOriginalPos;
        toothBrushButton.Transform.LocalAngle = toothBrushButtonOriginalRot;

        Tween.CancelAll(toothBrushEvent);
        BrushPicture.Transform.Anchored = Vector2.Zero;
        (toothBrushEvent.Transform.LocalPosition, toothBrushEvent.Transform.LocalAngle) = (brushStartPos, 0);
        Trigger.Enabled = true;
        toothBrushEvent.SetActive(false);
        bristles = foam = Vector2.Zero;
        BrushPicture.Transform.LocalScale = Vector3.One;
        foreach (var layer in Toothpaste.Concat(Stains))
        {
            Tween.CancelAll(layer.Object);
            layer.Alpha = 1;
        }
        sparkle.Colour = Colour.Clear;
        LookAt(toothBrushButton.Transform.Anchored);
        foreach (var bubble in bubbles)
        {
            Tween.CancelAll(bubble);
            bubble.Get<Image>()!.Alpha = 1;
            (bubble.Transform.UniformScale, bubble.Transform.LocalPosition) = (0, bubbleStartPos);
        }
    }

    protected override void OnPageRevealed()
    {
        base.OnPageRevealed();
        BeginAnew();
        PulseToothBrush();
    }

    protected override Way? NextMove() => IsDone ? null
        : toothBrushEvent.ActiveSelf ? new Way.Rub(toothBrushEvent)
        : toothBrushButton.IsInteractable ? new Way.Tap(toothBrushButton.Object) : null;

    void PulseToothBrush()
    {
        if (toothbrushPressed)
            return;
        DoublePulse(toothBrushButton.Object, 0.15f);
        Delay(2.6f, PulseToothBrush);
    }

    void EngageToothBrush()
    {
        toothBrushButton.IsInteractable = false;
        toothbrushPressed = true;
        toothBrushButton.Object.SetParent(toothBrushEvent.Parent);
        brushMovesToTeeth.Raise();
        Tween.RotateTo(toothBrushButton.Object, TiltAtTeeth, FlightSeconds);
        Tween.MoveLocal(toothBrushButton.Object, brushStartPos, FlightSeconds).Ease(Ease.OutQuad).OnComplete(() =>
        {
            toothBrushEvent.SetActive(true);
            // Whoever has dragged it there goes on brushing.
            Input.FingerDragging(toothBrushButton.Object)?.HandTo(toothBrushEvent);
            toothBrushButton.Object.SetActive(false);
            LookAt(toothBrushEvent.Transform.Anchored);
            PulseBrushingBrush();
        });
    }

    void PulseBrushingBrush()
    {
        if (brushBrushPressed || IsDone)
            return;
        DoublePulse(toothBrushEvent, 0.05f);
        Tween.Alpha(tutorialArrowsGroup, 1, 0.25f).After(1);
        Tween.Alpha(tutorialArrowsGroup, 0, 0.25f).After(2.25f);
        var arrows = tutorialArrowsGroup.Object;
        Tween.LocalX(arrows, 50, 0.25f).After(0.75f);
        Tween.LocalX(arrows, -50, 0.5f).After(1);
        Tween.LocalX(arrows, 50, 0.5f).After(1.5f);
        Tween.LocalX(arrows, 0, 0.25f).After(2);
        Delay(SecondsToNextHint, PulseBrushingBrush);
    }

    void ToothBrushDragBegins(PointerData pointer)
    {
        brushingStarts.Raise();
        lastMove = Game.Time;
        brushBrushPressed = true;
        Tween.CancelAll(tutorialArrowsGroup.Object);
        tutorialArrowsGroup.Alpha = 0;
    }

    void ToothBrushDragContinues(PointerData pointer)
    {
        var seconds = MathF.Min((float)(Game.Time - lastMove), MostSecondsToNextMove);
        lastMove = Game.Time;
        brushingTimer += seconds * Speed;
        if (IsDone)
        {
            Finish();
            return;
        }
        MoveBrush(Transform.FromScreen(pointer.Position) - toothBrushEvent.Transform.Anchored);
        Whiten(seconds);
        SpreadFoam();
    }

    void ToothBrushDragEnds()
    {
        brushingEnds.Raise();
        if (IsDone)
            return;
        brushBrushPressed = false;
        CancelDelay(nameof(PulseBrushingBrush));
        Delay(2.6f, PulseBrushingBrush);
    }

    /// <summary>Its bristles are always turned to the teeth: to the lower ones it rolls over.</summary>
    void MoveBrush(Vector2 finger)
    {
        bristles = Vector2.Lerp(bristles, Vector2.Clamp(finger, -FarthestTooth, FarthestTooth), BrushFollows);
        var brush = BrushPicture.Transform;
        brush.Anchored = bristles + Wobble * new Vector2(MathF.Sin(brushingTimer / 2), MathF.Sin(brushingTimer));
        var roll = float.Lerp(brush.LocalScale.Y, bristles.Y < 0 ? -1 : 1, BrushFollows);
        brush.LocalScale = new(1, roll, 1);
        LookAt(toothBrushEvent.Transform.Anchored + brush.Anchored);
    }

    void Whiten(float seconds)
    {
        var place = toothBrushEvent.Transform.Anchored + BrushPicture.Transform.Anchored;
        foreach (var stain in Stains)
        {
            if (Vector2.Distance(stain.Object.Parent!.Transform.Anchored, place) < BristleReach)
                stain.Alpha = MathF.Max(0, stain.Alpha - seconds * WhiterEachSecond);
        }
    }

    /// <summary>The toothpaste becomes a ring of foam that grows.</summary>
    void SpreadFoam()
    {
        var time = brushingTimer;
        var share = MathF.Min(time / brushingTimerBubbleMaximum, 1);
        foreach (var toothpaste in Toothpaste)
            toothpaste.Alpha = 1 - share;
        foam = Vector2.Lerp(foam, bristles, FoamFollows);
        for (var i = 0; i < bubbles.Count; i++)
        {
            var part = (float)i / bubbles.Count;
            var (sin, cos) = MathF.SinCos(part * MathF.Tau);
            bubbles[i].Transform.UniformScale = FoamSize * share;
            bubbles[i].Transform.LocalPosition = bubbleStartPos + new Vector3(foam, 0)
                + FoamRadius * share * new Vector3(-sin, cos, 0)
                + new Vector3(15 * MathF.Sin(0.55f * part * time), 15 * MathF.Sin(0.77f * time), 0);
        }
    }

    void LookAt(Vector2 place)
    {
        foreach (var pupil in Pupils)
        {
            var way = place - pupil.Parent!.Transform.Anchored;
            pupil.Transform.Anchored = way * MathF.Min(1, PupilReach / way.Length());
        }
    }

    void Finish()
    {
        brushingEnds.Raise();
        Trigger.Enabled = false;
        LayBrushDown();
        sparkle.Colour = Colour.White;
        sparkleRevealed.Raise();
        foreach (var stain in Stains)
            Tween.Alpha(stain, 0, 0.5f);
        foreach (var bubble in bubbles)
            Tween.Alpha(bubble.Get<Image>()!, 0, 0.5f + Game.Chance.NextSingle() * 0.25f).After(0.5f);
        Delay(SecondsToTurn, OnNextButtonPressed);
    }

    /// <summary>From wherever it is at the teeth back to where it lay.</summary>
    void LayBrushDown()
    {
        var brush = toothBrushButton.Object;
        (brush.Transform.Position, brush.Transform.Angle) = (BrushPicture.Transform.Position, BrushPicture.Transform.Angle);
        brush.SetActive(true);
        toothBrushEvent.SetActive(false);
        Tween.RotateTo(brush, toothBrushButtonOriginalRot, LayDownSeconds).Ease(Ease.InOutSine);
        Tween.MoveLocal(brush, toothBrushButtonOriginalPos, LayDownSeconds).Ease(Ease.InOutSine);
    }
}
