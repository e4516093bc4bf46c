/*
 * Plays the guinea pig on the table, which is a drop target for things and can itself be dragged.
 * A thing dropped on it goes through Receive to the React routine, which blocks further gifts and
 * dragging until it is over. A brush merely carried over it goes through BeginBrushing and
 * EndBrushing, with OnFrame watching the teeth. When the guinea pig itself is let go, it either
 * falls off the table in OnTaken or walks home in OnMissed. ResetToOriginal can cut into any of
 * this, so new state has to be put back there too.
 */
using System.Numerics;
using Engine;
using QUIB.Framework;
using static QUIB.Activities.GuineaPigs.GuineaPigGameSoundBank;
using static QUIB.Activities.GuineaPigs.GuineaPigInteractableObject;

namespace QUIB.Activities.GuineaPigs;

/// <summary>
/// The guinea pig that the child plays with: it eats, drinks, dances or is brushed, as it gets something for it. It can be moved
/// around the table, too, and pushed off it.
/// </summary>
public sealed class GuineaPigOnTable : GuineaPigAnimated
{
    /// <summary>What it does with a thing.</summary>
    /// <param name="Thing">The clip that shows the thing, over what the guinea pig does meanwhile.</param>
    sealed record Reaction(string Thing, string Animation, SoundEffect? Sound, float Seconds);

    const int ThingTrack = 1;
    const float WalkSeconds = 1.5f;
    const int Nudges = 3;

    /// <summary>
    /// Seconds is how long the reaction lasts, but for the ball it is the length of one push. Ball
    /// and Bubble have no sound here, because PushBall and OnCue start theirs at the right moment.
    /// </summary>
    static readonly Dictionary<InteractableType, Reaction> Reactions = new()
    {
        [InteractableType.Ball] = new("ball", "push", null, 1),
        [InteractableType.Brush] = new("hairbrush", "brush", SoundEffect.BrushingHair, 3.45f),
        [InteractableType.Bubble] = new("wand", "drink", null, 4),
        [InteractableType.Carrot] = new("carrot", "eat", SoundEffect.Munch, 5.5f),
        [InteractableType.Lettuce] = new("lettuce", "eat", SoundEffect.Munch, 5.5f),
        [InteractableType.Radio] = new("radio", "dance", SoundEffect.Radio, 4.9f),
        [InteractableType.Toothbrush] = new("toothbrush", "teeth", SoundEffect.BrushingTeeth, 4),
        [InteractableType.WaterBottle] = new("bottle", "drink", SoundEffect.DrinkWater, 3.8f),
    };

    static readonly ParticleLook Bubbles = ParticleLook.SoapBubbles with
    {
        Burst = 5,
        Rate = 0,
        IsEndless = false,
        Direction = 150,
        Speed = (120, 300),
        Size = (24, 70),
    };

    /// <summary>
    /// What Play has started since the last StopSounds. Squeaks and the confirm sound go straight
    /// to the sound bank, so they are not cut off.
    /// </summary>
    readonly HashSet<SoundEffect> playingAudioSet = [];
    Vector3 originalPosition;
    Vector3 originalScale;
    /// <summary>
    /// The latest walk or fall. Null, before the first one, counts as standing still.
    /// </summary>
    Tween? way;
    int numObjectsUsed;

    /// <summary>The brush or toothbrush that a child carries over it.</summary>
    DragOnto? hovering;

    public required SceneObject table;
    public required GuineaPigTeeth guineaPigTeeth;

    /// <summary>It can be brushed without being given the brush.</summary>
    public bool EnableHoverBrushing;

    public float dropOffDistance = 300;
    public float fadeDuration = 1;

    /// <summary>It is busy with what it got.</summary>
    public bool IsInAnimationSequence { get; private set; }

    public event Action? ThrownOffTableEvent;

    public event Action? OnInteractionCompleted;

    protected override bool IsIdle => !IsInAnimationSequence && way is not { IsDone: false };

    protected override void OnCreate()
    {
        base.OnCreate();
        (originalPosition, originalScale) = (Transform.LocalPosition, Transform.LocalScale);
        var target = Get<DropTarget>()!;
        // While it is busy, another thing is refused, which is answered with a squeak.
        target.Takes = _ => !IsInAnimationSequence;
        target.Took += Receive;
        target.Refused += _ => soundBank.PlaySqueak();
        target.Entered += BeginBrushing;
        target.Left += EndBrushing;
    }

    /// <summary>
    /// Entering the guinea pig is not enough to brush its teeth: the centre of the toothbrush must
    /// be over them on the screen. Without a toothbrush this passes false, which ends the brushing
    /// sound.
    /// </summary>
    protected override void OnFrame() => guineaPigTeeth.Brush(hovering != null
        && TypeOf(hovering) == InteractableType.Toothbrush
        && guineaPigTeeth.Transform.IsUnder(Camera.Main.ToScreen(hovering.Transform.WorldCenter)));

    /// <summary>Back on its mat, whatever has happened to it.</summary>
    public void ResetToOriginal()
    {
        // A stopped React never gets to its own end, so the lines below do what it would have
        // done: clear the busy flag, allow dragging and silence the sounds.
        StopRoutines();
        way?.Cancel();
        // Comes before the position is set, as originalPosition is local to the table and the
        // guinea pig may hang elsewhere after a drag or a fall.
        Object.SetParent(table);
        (Transform.LocalPosition, Transform.LocalScale, Figure.Colour) = (originalPosition, originalScale, Colour.White);
        Figure.AnimationState!.ClearTrack(ThingTrack);
        PlayAnimation("idle");
        IsInAnimationSequence = false;
        numObjectsUsed = 0;
        EnableDragging();
        hovering = null;
        guineaPigTeeth.Brush(false);
        guineaPigTeeth.ClearBubbles();
        StopSounds();
    }

    void BeginBrushing(DragOnto thing)
    {
        if (!EnableHoverBrushing || !IsIdle || TypeOf(thing) is not (InteractableType.Brush or InteractableType.Toothbrush))
            return;
        hovering = thing;
        PlayAnimation(Reactions[TypeOf(thing)].Animation);
        // The toothbrush is heard through guineaPigTeeth instead, and only while it is over the
        // teeth.
        if (TypeOf(thing) == InteractableType.Brush)
            Play(SoundEffect.BrushingHair);
    }

    void EndBrushing(DragOnto thing)
    {
        // Other things leave too, such as a carrot that never began any brushing. They must not
        // break off the brush that did.
        if (hovering != thing)
            return;
        hovering = null;
        soundBank.StopSFX(SoundEffect.BrushingHair);
        PlayAnimation("idle");
    }

    static InteractableType TypeOf(DragOnto thing) => thing.Get<GuineaPigInteractableObject>()!.Type;

    void StopSounds()
    {
        foreach (var sound in playingAudioSet)
            soundBank.StopSFX(sound);
        playingAudioSet.Clear();
    }

    void Receive(DragOnto thing)
    {
        soundBank.PlaySFX(SoundEffect.Confirm);
        // Counted before React runs, which compares it with 1 to find the first gift of the visit.
        numObjectsUsed++;
        Run(React(TypeOf(thing)));
    }

    IEnumerator<Wait> React(InteractableType type)
    {
        // A bucket or a tube is only used up.
        if (!Reactions.TryGetValue(type, out var reaction))
        {
            OnInteractionCompleted.Raise();
            yield break;
        }
        IsInAnimationSequence = true;
        DisableDragging();
        // Stops a walk home wherever it has got to, so that it reacts on the spot. The check near
        // the end sends it on.
        way?.Cancel();
        Figure.AnimationState!.SetAnimation(ThingTrack, reaction.Thing, loop: false);
        if (type == InteractableType.Ball)
        {
            yield return Run(PushBall(reaction));
        }
        else
        {
            PlayAnimation(reaction.Animation);
            if (reaction.Sound is { } sound)
                Play(sound);
            yield return Wait.Seconds(reaction.Seconds);
            StopSounds();
        }
        PlayAnimationOnce("popcorn");
        IsInAnimationSequence = false;
        EnableDragging();
        if (numObjectsUsed == 1)
            soundBank.PlayVO(VoiceOver.Delight);
        // It may have been on its way home when it got something.
        if (Transform.LocalPosition != originalPosition)
            OnMissed();
        // Comes after the busy flag is cleared, so that listeners find it free again.
        OnInteractionCompleted.Raise();
    }

    /// <summary>Nudges it, trots after it, and comes home in the end.</summary>
    IEnumerator<Wait> PushBall(Reaction reaction)
    {
        // With a push of 1 second, the three rounds take 2, 2 and 2.9 seconds. With the pause at
        // the end that makes 7.4.
        for (var nudge = 0; nudge < Nudges; nudge++)
        {
            PlayAnimation(reaction.Animation);
            Play(SoundEffect.BallBounce);
            yield return Wait.Seconds(reaction.Seconds);
            PlayAnimation("walk");
            yield return Wait.Seconds(nudge < Nudges - 1 ? 1 : 1.9f);
        }
        PlayAnimation("idle");
        yield return Wait.Seconds(0.5f);
    }

    protected override void OnCue(string cue)
    {
        base.OnCue(cue);
        if (cue != "Bubbles")
            return;
        Play(SoundEffect.BlowBubbles);
        // The figure must have a place called "thing", or reading Value throws.
        Burst.At(Object, Transform.ToWorld(Figure.PlaceOf("thing")!.Value.Place), Bubbles);
    }

    protected override void OnPickedUp()
    {
        // Otherwise the walk would go on pulling it while the child holds it.
        way?.Cancel();
        PlayAnimation("picked-up");
        soundBank.PlaySqueak();
    }

    protected override void OnTaken(DropTarget by)
    {
        PlayAnimation("fall");
        by.Get<ThrowOffTableArea>()!.ThrowOffGuinaPig(this);
        // Read after ThrowOffGuinaPig, so that the fall begins from the position and scale which
        // that call leaves.
        var (from, size) = (Transform.LocalPosition, Transform.LocalScale);
        way = Tween.Value(Object, 0, 1, fadeDuration, part =>
        {
            // Halfway, at part 0.5, it is 150 lower with the default distance, half as large and
            // half transparent.
            Transform.LocalPosition = from - new Vector3(0, dropOffDistance * part, 0);
            Transform.LocalScale = size * (1 - part);
            Figure.Alpha = 1 - part;
        }).Ease(Ease.InOutSine).OnComplete(ThrownOffTable);
    }

    protected override void OnMissed()
    {
        // Also called by React to finish a walk that was broken off. The home position is local to
        // the table, so it is turned into a world position for WalkTo.
        Object.SetParent(table);
        way = WalkTo(table.Transform.ToWorld(originalPosition), WalkSeconds).OnComplete(Arrive);
    }

    void Arrive()
    {
        // The stored scale has the mirroring from the scene, so it ends up facing as it did at
        // first.
        Transform.LocalScale = originalScale;
        PlayAnimation("idle");
    }

    void ThrownOffTable() => ThrownOffTableEvent.Raise();

    void Play(SoundEffect sound)
    {
        soundBank.PlaySFX(sound);
        playingAudioSet.Add(sound);
    }
}
