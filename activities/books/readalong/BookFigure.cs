using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>
/// Somebody on a page: moves quietly while the story is read, and does what they are there for after the last word, or when a
/// child taps them. Only then are they heard.
/// </summary>
public sealed class BookFigure : Component
{
    /// <summary>Ends the names of those who can wear other clothes. They sound as always.</summary>
    const string ChangedClothes = "Dressing";

    /// <summary>Ends the moment at which somebody calls out. Who cheers on and on does so once.</summary>
    const string Cheer = "Cheer";

    /// <summary>What somebody does who has no other part in the story.</summary>
    const string Tickled = "giggle";

    /// <summary>
    /// So long after the last word even a quiet figure is heard, as it snores or brushes its teeth; without an end it would tire.
    /// </summary>
    const float SecondsHeard = 8;

    string deed = "";
    int times = 1;
    string quiet = "";
    bool isAsked;
    double silentFrom;

    /// <summary>What was last heard of them.</summary>
    TrackEntry? heard;

    public required SkeletonGraphic Figure;
    public required ReadalongPageController Page;

    /// <summary>A clip, or several rounds of one, as "drum*8". Empty for somebody who only giggles when tapped.</summary>
    public string Deed
    {
        init
        {
            var parts = value.Split('*');
            (deed, times) = (parts[0], parts.Length > 1 ? int.Parse(parts[1]) : 1);
        }
    }

    protected override void OnStart()
    {
        quiet = Figure.AnimationName;
        Figure.AnimationState!.Event += Tell;
        Page.read += Act;
        Object.AnswersWhereTapped("games/pop", Burst.Touch).With<EventTrigger>(trigger => trigger.On(PointerKind.Click, Answer));
    }

    void Answer(PointerData pointer)
    {
        if (pointer.IsDragging)
            return;
        isAsked = true;
        PressAnimation.SquashAndStretch(Object);
        // One beat of a drum answers, too, and leaves the reader room.
        Do(deed == "" ? Tickled : deed, Page.IsReading ? 1 : times);
    }

    void Act()
    {
        silentFrom = Game.Time + SecondsHeard;
        if (deed != "")
            Do(deed, times);
    }

    void Do(string what, int rounds)
    {
        var state = Figure.AnimationState!;
        var round = state.SetAnimation(0, what, loop: rounds > 1);
        state.AddAnimation(0, quiet, loop: true, delay: round.Duration * rounds);
    }

    void Tell(AnimationState state, int track, string cue)
    {
        var clip = state.GetCurrent(track);
        var isQuiet = clip?.Name == quiet;
        isAsked &= !isQuiet;
        var isHeard = Page.IsReading ? isAsked : !isQuiet || Game.Time < silentFrom;
        if (!isHeard || clip == heard && cue.EndsWith(Cheer, StringComparison.Ordinal))
            return;
        heard = clip;
        SkeletalAnimationEvent.Tell(cue.Replace(ChangedClothes, ""));
    }
}
