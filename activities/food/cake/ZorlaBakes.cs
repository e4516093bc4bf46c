/*
 * Turns the signals of the baking stages and taps on the figure into Zorla's animations. One clip,
 * held in waits, loops while nothing happens; React plays another once and names waits as the one
 * to follow. StirAlong and Rest change that loop, so a reaction during stirring leads back to
 * stirring.
 */
using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Cake;

/// <summary>Zorla behind the table: she stirs when the child stirs, marvels, cheers, and is ticklish.</summary>
public sealed class ZorlaBakes : Component
{
    readonly NowAndThen admires = new(4, 8);
    readonly Variety<string> admiration = new("cheer", "surprise", "giggle", "laugh");

    string waits = "";

    /// <summary>Heard with a wave.</summary>
    AudioSource pop = null!;

    /// <summary>What she does while nothing happens.</summary>
    public string Idle = "idle";

    public required SkeletonGraphic figure;

    /// <summary>Whether she is heard.</summary>
    public required Func<bool> speaks;

    public static Signal Tickled = new();

    /// <summary>
    /// Idle, figure and speaks must be set before the component is added, since all three are read
    /// here.
    /// </summary>
    protected override void OnCreate()
    {
        figure.AnimationName = waits = Idle;
        pop = Object.Sound("games/pop3");
        Object.Add(new Talker { IsSpeaking = speaks });
        Object.Touchable().GetOrAdd<EventTrigger>().On(PointerKind.Click, Giggle);
        BirthdayCakeMixingStage.IngredientAdded += Marvel;
        BirthdayCakeMixingStage.IngredientMixingBegins += StirAlong;
        BirthdayCakeMixingStage.IngredientMixingComplete += Rest;
        BirthdayCakeMixingStage.IngredientMixedIn += Cheer;
        BirthdayCakeMixingStage.StageComplete += Rest;
        BrithdayCakePouringStage.BatterPouringBegins += Marvel;
        BrithdayCakePouringStage.BatterPouringEnds += Cheer;
        BirthdayCakeTimerStage.TimerDragginDone += Marvel;
        BirthdayCakeTimerStage.TimerCoutndownComplete += Cheer;
        BirthdayCakeDecorationStage.CakeDecorationPlaced += Admire;
        BirthdayCakeDecorationStage.IcingDragStarted += Admire;
        BirthdayCakeDecorationStage.CakeCleared += Marvel;
    }

    void Marvel() => React("surprise");

    void Cheer() => React("cheer");

    void Admire()
    {
        // Asked before a clip is drawn, so a passed-over moment uses up none of the variety.
        // Decorations and icing share this one count.
        if (admires.Comes())
            React(admiration.Next()!);
    }

    /// <summary>Nobody laughs at what is being said: then a wave is the answer.</summary>
    void Giggle(PointerData pointer)
    {
        Burst.At(Object, pointer.World, Burst.Touch);
        if (speaks())
        {
            React("wave");
            pop.Play();
            return;
        }
        // Reached only while she is silent, so Tickled is not raised for a wave.
        React("giggle");
        Tickled.Raise();
    }

    void StirAlong()
    {
        waits = "stir";
        figure.AnimationState!.SetAnimation(0, waits, true);
    }

    void Rest()
    {
        // Setting the loop again would cut off a reaction that is still playing, such as a cheer,
        // so a second Rest does nothing.
        if (waits == Idle)
            return;
        waits = Idle;
        figure.AnimationState!.SetAnimation(0, waits, true);
    }

    void React(string clip)
    {
        figure.AnimationState!.PlayOnce(clip, waits);
    }
}
