/*
 * Plays a tutorial hand as a routine over copies of the game's things. A caller sets the places,
 * the items and the modes, then calls StartOnboarding, which makes the copies and runs Play. Play
 * dims the screen if asked, then repeats a round: reset all parts to the start, switch them on,
 * and run Tap or DragAndDrop to its end. The steps start tweens and wait out their lengths
 * themselves, so the durations in the fields and constants must agree. EndOnboarding stops it all
 * and destroys the copies; subclasses change the pauses through HideHand and HideItem.
 */
using System.Numerics;
using Engine;

namespace QUIB.Framework;

/// <summary>
/// Shows a gesture with a hand over the game, again and again until the game ends it: a tap, or a thing carried from one place to
/// another. What it shows are likenesses of the game's own things, above the dimmed screen.
/// <see cref="OnboardingCanvas"/> builds it.
/// </summary>
public class Onboarding : Component
{
    public enum ItemAnimationMode { HoldAndRelease, ExpandAndShrank }

    public enum HandMotionMode { DragAndDrop, Tap }

    protected const float FadeSeconds = 0.2f;
    const float TurnSeconds = 0.2f;
    const float Pressed = -10;
    const float Released = -1;

    protected const float DimAlpha = 0.5f;

    public SceneObject? startPosition;
    public SceneObject? endPosition;

    /// <summary>Things of the game that stay bright.</summary>
    public SceneObject?[] originalHighlightItems = [];

    /// <summary>The thing of the game that the hand carries.</summary>
    public SceneObject? originalDraggedItem;

    public bool loopAnimation = true;
    public bool fadeBackground;
    public bool showHideItemSmoothly = true;
    public ItemAnimationMode startAnimationMode;
    public ItemAnimationMode endAnimationMode;
    public HandMotionMode handMotionMode;
    public float handTravelDuration = 1.2f;

    /// <summary>Seconds that the hand rests at the end, before it fades.</summary>
    public float pauseBetweenLoop = 1;

    /// <summary>Seconds in which the ring under the finger fades.</summary>
    public float handPauseAtOrigin = 1;

    /// <summary>
    /// Raised after each finished round that will be followed by another, before the parts go back
    /// to the start.
    /// </summary>
    public Action? OnLoopRestart;

    // What it is made of. All of it lets fingers through to the game.
    public SceneObject handController = null!;
    public SceneObject pulse = null!;
    public SceneObject fade = null!;
    public SceneObject draggedItemCloneHolder = null!;
    public SceneObject highlightItemClonesHolder = null!;

    public IEquipmentUser? zorlaCharacter;

    readonly List<SceneObject> highlightItemClones = [];
    SceneObject? draggedItemClone;
    Vector2 itemOffSet;
    float itemLocalScale;
    Vector3 startPositionVec;
    Vector3 endPositionVec;
    Vector2 startOffset;
    Vector2 endOffset;
    /// <summary>
    /// Either location setter turns this on for both ends, so call both: an end left out would be
    /// the world's zero point.
    /// </summary>
    bool useVec3ForPositions;

    /// <summary>
    /// Set by StartOnboarding and cleared by EndOnboarding alone. When loopAnimation is off and the
    /// one round is over it stays set, so a new start needs EndOnboarding first.
    /// </summary>
    protected bool onboardingIsRunning;

    /// <summary>For the game to remember that the child has seen it.</summary>
    public bool Onboarded { get; set; }

    public bool IsOnboardingRunning() => onboardingIsRunning;

    public void SetOnboarded() => Onboarded = true;

    /// <summary>What the hand carries, how far from the finger, and how large; scale 0 keeps the thing's own.</summary>
    public void SetDraggedItem(SceneObject? item, float xOffset = 0, float yOffset = 0, float overrideScale = 0)
    {
        // The picture is copied in StartOnboarding, so a new item or scale shows from the next
        // start, while the offset is read anew in each round.
        originalDraggedItem = item;
        itemOffSet = new(xOffset, yOffset);
        itemLocalScale = overrideScale;
    }

    public void SetHighlightItems(params SceneObject?[] items) => originalHighlightItems = items;

    /// <summary>A place in the world, moved by so many units of the canvas.</summary>
    public void SetStartLocation(Vector3 position, float xOffset = 0, float yOffset = 0)
    {
        (startPositionVec, startOffset) = (position, new(xOffset, yOffset));
        useVec3ForPositions = true;
    }

    public void SetEndLocation(Vector3 position, float xOffset = 0, float yOffset = 0)
    {
        (endPositionVec, endOffset) = (position, new(xOffset, yOffset));
        useVec3ForPositions = true;
    }

    public void SetStartAnimationMode(ItemAnimationMode mode) => startAnimationMode = mode;

    public void SetEndAnimationMode(ItemAnimationMode mode) => endAnimationMode = mode;

    public void SetHandMotionMode(HandMotionMode mode) => handMotionMode = mode;

    protected override void OnStart()
    {
        // StartOnboarding may have come before this, and hiding the parts now would blank a hand
        // already at work.
        if (!onboardingIsRunning)
            DisableEverything();
        Object.FindAbove<Canvas>()!.Camera = Camera.Main;
        if (zorlaCharacter == null || onboardingIsRunning)
            return;
        zorlaCharacter.usingEquipment = true;
    }

    protected override void OnDisable()
    {
        // Its steps end with it, and a hand that stands still would teach nothing.
        if (onboardingIsRunning && !Object.IsDestroyed)
            EndOnboarding();
    }

    public void StartOnboarding()
    {
        // A second start while one runs is ignored, as is one with a missing start or end object,
        // unless the places were given as vectors.
        if (onboardingIsRunning || !useVec3ForPositions && (!startPosition.Exists() || !endPosition.Exists()))
            return;
        onboardingIsRunning = true;
        MakeItemClones();
        Object.MoveToFront();
        if (zorlaCharacter != null)
        {
            zorlaCharacter.usingEquipment = false;
        }
        Run(Play());
    }

    public virtual void EndOnboarding()
    {
        onboardingIsRunning = false;
        // Routines stop before the tweens are cancelled, so that no step can start a new one
        // afterwards; the fade-out of the dimming comes later still, or it would be cancelled too.
        StopRoutines();
        CancelTweens();
        DisableObjects();
        if (fadeBackground)
            Tween.Alpha(Dim, 0, FadeSeconds);
        else
            fade.SetActive(false);
        // There is no copy when no item was set.
        draggedItemClone.OrNone()?.Destroy();
        foreach (var clone in highlightItemClones)
            clone.Destroy();
        highlightItemClones.Clear();
    }

    IEnumerator<Wait> Play()
    {
        Dim.Colour = Colour.Black.Fade(0);
        if (fadeBackground)
        {
            fade.SetActive(true);
            Tween.Alpha(Dim, DimAlpha, FadeSeconds);
            yield return Wait.Seconds(FadeSeconds);
        }
        while (true)
        {
            // Every round, the first included, begins a frame later.
            yield return Wait.Frame;
            ResetEverything();
            EnableEverything();
            yield return Run(handMotionMode == HandMotionMode.Tap ? Tap() : DragAndDrop());
            if (!loopAnimation)
                yield break;
            OnLoopRestart.Raise();
        }
    }

    /// <summary>
    /// The hand travels first and presses at the end. With the default fields a round takes 0.2 +
    /// 1.2 + 0.2 + 1 seconds, then 1.2 in HideHand, 3.8 in all. A dragged item stays invisible, as
    /// only DragAndDrop raises its alpha.
    /// </summary>
    IEnumerator<Wait> Tap()
    {
        ShowHand();
        yield return Wait.Seconds(FadeSeconds);
        MoveHand();
        yield return Wait.Seconds(handTravelDuration);
        HandPressDown();
        yield return Wait.Seconds(TurnSeconds);
        PulseEffect();
        yield return Wait.Seconds(handPauseAtOrigin);
        yield return Run(HideHand());
    }

    /// <summary>
    /// The hand presses at the start, carries the thing to the end and lets go. With the default
    /// fields that takes 0.2 + 0.2 + 1 + 1.2 + 0.2 seconds, then 1.2 for hiding, 4 in all.
    /// </summary>
    IEnumerator<Wait> DragAndDrop()
    {
        ShowHand();
        if (showHideItemSmoothly)
            Tween.Alpha(Carried, 1, FadeSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(FadeSeconds);
        // Without the smooth fade this is what makes the thing appear.
        Carried.Alpha = 1;
        HandPressDown();
        yield return Wait.Seconds(TurnSeconds);

        if (startAnimationMode == ItemAnimationMode.HoldAndRelease)
            Nudge();
        PulseEffect();
        yield return Wait.Seconds(handPauseAtOrigin);

        // The thing has had scale 0 since the reset, so it pops up only now, as the hand sets off.
        // Growing takes 0.5 seconds, and a shorter journey would let it overlap with the end
        // animation.
        if (startAnimationMode == ItemAnimationMode.ExpandAndShrank)
            ScaleItemUp(draggedItemCloneHolder);
        MoveHand().OnStep(_ => Carry());
        yield return Wait.Seconds(handTravelDuration);

        if (endAnimationMode == ItemAnimationMode.ExpandAndShrank)
            ScaleItemDown(draggedItemCloneHolder);
        else
            Nudge();
        TurnHand(Released);
        yield return Wait.Seconds(TurnSeconds);

        // Both fade side by side, and the round ends when the slower one is done, since a subclass
        // may give them different lengths.
        var hand = Run(HideHand());
        yield return Run(HideItem());
        yield return hand;
    }

    /// <summary>The hand waits, then fades.</summary>
    protected virtual IEnumerator<Wait> HideHand()
    {
        yield return Wait.Seconds(pauseBetweenLoop);
        Tween.Alpha(Hand, 0, FadeSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(FadeSeconds);
    }

    /// <summary>The carried thing waits, then fades.</summary>
    protected virtual IEnumerator<Wait> HideItem()
    {
        yield return Wait.Seconds(pauseBetweenLoop);
        if (showHideItemSmoothly)
            Tween.Alpha(Carried, 0, FadeSeconds).Ease(Ease.InOutSine);
        // Waited out even without a fade, so that the thing then vanishes just as the hand has
        // faded.
        yield return Wait.Seconds(FadeSeconds);
        Carried.Alpha = 0;
    }

    protected CanvasGroup Hand => handController.Get<CanvasGroup>()!;

    protected CanvasGroup Carried => draggedItemCloneHolder.Get<CanvasGroup>()!;

    protected Image Dim => fade.Get<Image>()!;

    void ShowHand() => Tween.Alpha(Hand, 1, FadeSeconds).Ease(Ease.InOutSine);

    void HandPressDown() => TurnHand(Pressed);

    void TurnHand(float angle) => Tween.RotateTo(HandPicture, angle, TurnSeconds).Ease(Ease.InOutSine);

    /// <summary>A ring runs out from under the finger.</summary>
    void PulseEffect()
    {
        // The hand's origin is its finger tip, because OnboardingCanvas shifts the picture under
        // it; so the ring needs no offset.
        pulse.Transform.Position = handController.Transform.Position;
        pulse.Get<CanvasGroup>()!.Alpha = 1;
        pulse.Get<Animator>()!.SetTrigger("PulseNoPause");
        // The ring's clip only changes its scale, so the fading is done here.
        Tween.Alpha(pulse.Get<CanvasGroup>()!, 0, handPauseAtOrigin);
    }

    Tween MoveHand()
    {
        // Read anew each round, so an end object that has moved is followed from the next round
        // on.
        var end = useVec3ForPositions ? endPositionVec : endPosition!.Transform.Position;
        return Tween.Move(handController, Shifted(end, endOffset), handTravelDuration).Ease(Ease.InOutSine);
    }

    /// <summary>
    /// Keeps the distance between thing and finger that ResetEverything set up. With startOffset 10
    /// and itemOffSet 30 the hand starts at 10 and the thing at 30, so it stays 30 - 10 = 20 from
    /// the hand.
    /// </summary>
    void Carry() =>
        draggedItemCloneHolder.Transform.Position = Shifted(handController.Transform.Position, itemOffSet - startOffset);

    void Nudge() => Grow(draggedItemCloneHolder, 1.1f, 0.2f, 1, 0.2f);

    static void ScaleItemUp(SceneObject item) => Grow(item, 1.2f, 0.3f, 1, 0.2f);

    static void ScaleItemDown(SceneObject item) => Grow(item, 1.2f, 0.1f, 0, 0.2f);

    /// <summary>
    /// Two scalings in a row, the second delayed by the length of the first. Nudge reaches 1.1
    /// after 0.2 seconds and is back at 1 after 0.4. It returns at once, so the caller must leave
    /// the time.
    /// </summary>
    static void Grow(SceneObject item, float first, float firstSeconds, float then, float thenSeconds)
    {
        Tween.Scale(item, first, firstSeconds).Ease(Ease.InOutSine);
        Tween.Scale(item, then, thenSeconds).After(firstSeconds).Ease(Ease.InOutSine);
    }

    void ResetEverything()
    {
        var start = useVec3ForPositions ? startPositionVec : startPosition!.Transform.Position;
        pulse.Get<CanvasGroup>()!.Alpha = Hand.Alpha = Carried.Alpha = 0;
        pulse.Transform.Position = handController.Transform.Position = Shifted(start, startOffset);
        // Only the picture turns, not the controller; the last round left it at the released
        // angle.
        HandPicture.Transform.LocalAngle = 0;
        draggedItemCloneHolder.Transform.Position = Shifted(start, itemOffSet);
        // The last round may have shrunk the holder to 0, so a thing that does not expand needs
        // its 1 back.
        draggedItemCloneHolder.Transform.UniformScale = startAnimationMode == ItemAnimationMode.ExpandAndShrank ? 0 : 1;
    }

    void MakeItemClones()
    {
        if (originalDraggedItem.Exists())
        {
            draggedItemCloneHolder.Transform.UniformScale = 1;
            draggedItemClone = Copying.PictureOf(originalDraggedItem, draggedItemCloneHolder);
            // Pivot in the middle and position zero put the thing's centre on the holder's origin,
            // the point that Carry moves and Grow scales about.
            draggedItemClone.Transform.Pivot = new(0.5f);
            draggedItemClone.Transform.LocalPosition = Vector3.Zero;
            if (itemLocalScale != 0)
                draggedItemClone.Transform.UniformScale = itemLocalScale;
        }
        foreach (var item in originalHighlightItems)
        {
            // Missing items are passed over.
            if (item.Exists())
                highlightItemClones.Add(Copying.PictureOf(item, highlightItemClonesHolder));
        }
        highlightItemClonesHolder.Get<CanvasGroup>()!.Alpha = 1;
        highlightItemClonesHolder.SetActive(true);
    }

    void EnableEverything()
    {
        handController.SetActive(true);
        pulse.SetActive(true);
        draggedItemCloneHolder.SetActive(true);
        highlightItemClonesHolder.SetActive(true);
    }

    void DisableEverything()
    {
        DisableObjects();
        fade.SetActive(false);
    }

    /// <summary>
    /// Leaves the dimming alone, so that EndOnboarding can still fade it out.
    /// </summary>
    void DisableObjects()
    {
        handController.SetActive(false);
        pulse.SetActive(false);
        draggedItemCloneHolder.SetActive(false);
        highlightItemClonesHolder.SetActive(false);
    }

    void CancelTweens()
    {
        // Every object tweened here must be listed; the picture stands beside its controller
        // because the turning runs on it.
        foreach (var part in new[] { fade, handController, HandPicture, pulse, draggedItemCloneHolder })
            Tween.CancelAll(part);
    }

    /// <summary>
    /// Looks among inactive objects too, since the first reset comes before the hand is switched
    /// on.
    /// </summary>
    SceneObject HandPicture => handController.Find<Image>(inactive: true)!.Object;

    /// <summary>
    /// Adds the offset in this object's own space, so it grows with the canvas: at a scale of 0.5,
    /// an offset of 20 moves the place by 10 in the world.
    /// </summary>
    Vector3 Shifted(Vector3 place, Vector2 offset) => Transform.ToWorld(Transform.ToLocal(place) + new Vector3(offset, 0));
}
