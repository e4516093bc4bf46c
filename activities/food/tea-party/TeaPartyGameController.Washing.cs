/*
 * Runs the washing up as a loop over the plates. SetPlate brings one to the sink and opens
 * allowWashing on its arrival; the sponge's drag calls then feed Scrub, which counts rubbed pixels
 * down until FinishPlate closes washing and starts AnimateWashing. That rinses the plate, stacks
 * it and calls SetPlate for the next, until none is left and the game ends. OnFrame quiets foam
 * and sound when the rubbing pauses.
 */
using System.Numerics;
using Engine;

namespace QUIB.Activities.TeaParty;

/// <summary>Washing up: one plate after the other comes into the water, is rubbed clean, rinsed, and put into the rack.</summary>
public sealed partial class TeaPartyGameController
{
    const float PlateSeconds = 0.75f;
    const float PlateTurn = -30;
    const float RackTurn = -90;
    const float RackStep = 48;

    /// <summary>How wide a plate looks in the rack, where it shows its side.</summary>
    const float RackWidth = 0.42f;

    const float StreamSeconds = 0.2f;
    const float RinseSeconds = 1.8f;
    const float ShineSeconds = 1.5f;
    const float BubbleSeconds = 1;

    int currentPlateIndex;
    /// <summary>
    /// True from a plate's arrival at the sink until it is clean. Scrub runs only while this holds,
    /// which keeps currentPlateIndex within the list there.
    /// </summary>
    bool allowWashing;
    /// <summary>
    /// Keeps the start and end signals in pairs, however many moves a rub has.
    /// </summary>
    bool scrubbingActive;
    float bubbleCounter;
    /// <summary>
    /// Pixels still to rub on this plate; bubbleCounter above holds the seconds since the last rub.
    /// </summary>
    float spongeCounter;
    Vector2 lastSpongePos;

    /// <summary>The finger that has the sponge.</summary>
    PointerData? spongeFinger;

    /// <summary>In the order in which they are washed.</summary>
    public required List<TeaPartyPlateDirt> plates;

    public required List<Image> plateShadows;
    public required TeaPartySponge sponge;

    /// <summary>Where the sponge may be left.</summary>
    public required SceneObject spongePlayableArea;

    /// <summary>Where plates are washed.</summary>
    public required SceneObject spongeTarget;

    /// <summary>The place of the first clean plate.</summary>
    public required SceneObject rackTarget;

    public required Particles bubbles;
    public required Particles cleanSparkles;
    public required Image waterStream;
    public required Particles splashes;

    /// <summary>Screen pixels that a sponge has to rub until a plate is clean.</summary>
    public float spongeRequiredDistance = 4096;

    public static Signal OnScrubbingStart = new();
    public static Signal OnScrubbingEnd = new();
    public static Signal OnWashingComplete = new();
    public static Signal OnRinseStart = new();
    public static Signal OnRinseEnd = new();
    public static Signal OnPlateStacked = new();

    public bool IsSpongeInteracting => spongeFinger != null;

    void BeginWashing()
    {
        waterStream.Enabled = false;
        SetPlate(0);
        Guide(SecondsToRub);
    }

    void SetPlate(int index)
    {
        currentPlateIndex = index;
        // One step past the last plate ends the game; allowWashing is still false from FinishPlate
        // by then.
        if (index >= plates.Count)
        {
            Run(PlayEndVOAndFinishGame());
            return;
        }
        spongeCounter = spongeRequiredDistance;
        plateShadows[index].Enabled = false;
        var plate = plates[index].Object;
        plate.MoveToFront();
        Tween.Anchored(plate, spongeTarget.Transform.Anchored, PlateSeconds).Ease(Ease.InOutSine)
            .OnComplete(() => allowWashing = true);
        Tween.RotateTo(plate, PlateTurn, PlateSeconds).Ease(Ease.InOutSine);
    }

    public void OnSpongeDragBegin(PointerData pointer)
    {
        if (Phase != TeaPartyPhase.Sink || IsSpongeInteracting)
            return;
        spongeFinger = pointer;
        sponge.Take();
        OnItemPickedUp.Raise();
    }

    public void OnSpongeDrag(PointerData pointer)
    {
        if (pointer != spongeFinger)
            return;
        sponge.Transform.Anchored = sponge.Object.Parent!.Transform.FromScreen(pointer.Position);
        var way = pointer.Delta.Length();
        // Rubbing counts by the finger's way across the screen, and only while the finger is over
        // the washing place.
        if (allowWashing && way > 0 && spongeTarget.Transform.IsUnder(pointer.Position))
            Scrub(way);
        else
            StopScrubbing();
    }

    public void OnSpongeDragEnd(PointerData pointer)
    {
        if (pointer != spongeFinger)
            return;
        spongeFinger = null;
        StopScrubbing();
        // The sponge stays where it was left only during washing and within the playable area;
        // otherwise it goes home.
        if (!allowWashing || !spongePlayableArea.Transform.IsUnder(pointer.Position))
            sponge.ResetPosition();
    }

    void Scrub(float way)
    {
        spongeCounter -= way;
        var plate = plates[currentPlateIndex];
        // After 1024 of 4096 pixels 3072 are left, which gives a progress of 0.25. The last rub
        // may overshoot below zero, so Max holds progress at 1.
        plate.SetProgress(1 - MathF.Max(0, spongeCounter / spongeRequiredDistance));
        plate.Lather(sponge.Transform.Position);
        bubbleCounter = 0;
        if (!bubbles.IsEmitting)
            bubbles.Play();
        if (!scrubbingActive)
        {
            scrubbingActive = true;
            OnScrubbingStart.Raise();
        }
        if (spongeCounter <= 0)
            FinishPlate();
    }

    void StopScrubbing()
    {
        if (!scrubbingActive)
            return;
        scrubbingActive = false;
        OnScrubbingEnd.Raise();
    }

    void FinishPlate()
    {
        // Closed first, so that further moves of the same finger can't finish the plate twice. A
        // sponge still held stays with the finger, and OnSpongeDragEnd sends it home because
        // washing is closed.
        allowWashing = false;
        StopScrubbing();
        bubbles.Stop();
        if (!IsSpongeInteracting)
            sponge.ResetPosition();
        Run(AnimateWashing());
    }

    /// <summary>Water runs over the plate and takes the foam along; then it shines, and goes into the rack.</summary>
    IEnumerator<Wait> AnimateWashing()
    {
        // From clean to stacked takes 0.2 + 1.8 + 1.5 + 0.75 = 4.25 seconds; currentPlateIndex
        // must not change until SetPlate at the end.
        var plate = plates[currentPlateIndex];
        waterStream.Enabled = true;
        OnRinseStart.Raise();
        Tween.Value(Object, 0, 1, StreamSeconds, part => waterStream.FillAmount = part).Ease(Ease.InOutSine);
        yield return Wait.Seconds(StreamSeconds);
        splashes.Play();
        plate.Rinse(RinseSeconds);
        yield return Wait.Seconds(RinseSeconds);
        OnRinseEnd.Raise();
        splashes.Stop();
        waterStream.Enabled = false;

        OnWashingComplete.Raise();
        plate.Shine();
        cleanSparkles.Play();
        Helper.CheerWithoutMood();
        yield return Wait.Seconds(ShineSeconds);

        // Each plate stands 48 further right than the one before, so the third is 96 from the
        // first slot.
        var place = rackTarget.Transform.Anchored + new Vector2(RackStep * currentPlateIndex, 0);
        Tween.RotateTo(plate.Object, RackTurn, PlateSeconds).Ease(Ease.InOutSine);
        Tween.ScaleY(plate.Object, RackWidth, PlateSeconds).Ease(Ease.InOutSine);
        Tween.Anchored(plate.Object, place, PlateSeconds).Ease(Ease.InOutSine);
        yield return Wait.Seconds(PlateSeconds);
        OnPlateStacked.Raise();
        SetPlate(currentPlateIndex + 1);
    }

    protected override void OnFrame()
    {
        if (Phase != TeaPartyPhase.Sink)
            return;
        // The time adds up only while bubbles come, and Scrub sets it back to zero, so they stop
        // after more than one second without rubbing.
        if (bubbles.IsEmitting && (bubbleCounter += Game.StepSeconds) > BubbleSeconds)
            bubbles.Stop();
        // A sponge that is held still makes no sound.
        if (sponge.Transform.Anchored == lastSpongePos)
            StopScrubbing();
        lastSpongePos = sponge.Transform.Anchored;
    }
}
