using Engine;
using QUIB.Framework;
using static QUIB.Activities.TidyUp.TidyUpGameController;

namespace QUIB.Activities.TidyUp;

/// <summary>
/// What is heard while the room is tidied up. Zorla counts the toys, and everything else that is said makes room for it.
/// </summary>
/// <param name="it">The bank's own object.</param>
/// <param name="isChristmas">The toys are wrapped, and somebody has to say so.</param>
public sealed class TidyUpGameSoundBank(SceneObject it, bool isChristmas) : GameSoundBank<TidyUpSceneController>(it, "tidyup")
{
    const float SecondsUntilTidy = 1.5f;

    /// <summary>Whoever drops so many toys beside the basket is told once more where they belong.</summary>
    const int MissesUntilEncouragement = 6;

    /// <summary>The friends laugh more often than anybody would like to hear.</summary>
    const float SecondsBetweenLaughs = 6;

    public readonly AudioSource BasketTap = it.Sound("tidyup/BasketTap", BasketTaps);
    public readonly AudioSource BasketExplode = it.Sound("tidyup/BasketExplode", BasketExplodes);
    public readonly AudioSource fabric02 = it.Sound("tidyup/fabric02", BasketExplodes);
    public readonly AudioSource fabric03 = it.Sound("tidyup/fabric03", BasketExplodes, after: 0.4f);
    public readonly AudioSource landing = it.Sound("tidyup/landing", BasketExplodes, after: 1);
    public readonly AudioSource pickUp = it.Sound("games/pick-up", TidyUpSortingItem.PickedUp);
    public readonly AudioSource tapped = it.Sound("games/boing", TidyUpSortingItem.Tapped);
    public readonly AudioSource unwrapped = it.Sound("tidyup/unwrapped", TidyUpSortingItem.PresentUnwrapped);
    public readonly AudioSource ToyPlacedCorrectlySFX = it.Sound("tidyup/ToyPlacedCorrectly", ToyPlacedCorrectly);
    public readonly AudioSource fabric01 = it.Sound("tidyup/fabric01", ToyPlacedCorrectly, after: 0.5f);
    public readonly AudioSource ToyNotPlacedCorrectly = it.Sound("tidyup/ToyNotPlacedCorrectly", ToyPlacedNotCorrectly);
    public readonly AudioSource Complete_Level = it.Sound("tidyup/Complete_Level", CompleteLevel, after: 0.6f);

    /// <summary>For one toy in the basket, for two, and so on.</summary>
    public readonly AudioSource[] Counting = Mouth(it, "Zorla").Sounds("numbers/", 9);

    readonly AudioSource word = Mouth(it, "Zorla").Sound("numbers/1");
    readonly Variety<AudioSource> Zorla_Laugh = new(it.Sounds("laughs/Zorla", 3));
    readonly Variety<AudioSource> Vinka_Laugh = new(it.Sounds("laughs/Vinka", 3));
    readonly Variety<AudioSource> Level_Started = Ways(it, "Level_Started", 3);
    readonly Variety<AudioSource> VO_Keep_Tapping = Ways(it, "VO_Keep_Tapping", 3);
    readonly Variety<AudioSource> VO_tidy = Ways(it, isChristmas ? "VO_unwrap" : "VO_tidy", 3);
    readonly Variety<AudioSource> VOencouragement = Ways(it, "VOencouragement", 4);
    readonly Variety<AudioSource> VOpresent = Ways(it, "VOpresent", 3);
    readonly Variety<AudioSource> VOfinished = Ways(it, "VOfinished", 3);

    /// <summary>For children who only look on.</summary>
    readonly EverRarer encouragement = new();

    AudioSource? laugh;
    double nextLaugh;
    bool hasBurst;
    int timesTapped;

    protected override void StartListening()
    {
        base.StartListening();
        StartOfLevel += Invite;
        KeepTappingVO += RemindToTap;
        BasketExplodes += AskToTidySoon;
        ToyPlacedNotCorrectly += CountMisses;
        CountPlacedToy += Count;
        CompleteLevel += Finish;
        TutorialActivated += Help;
        ToysWait += EncourageMoreRarely;
        TidyUpSortingItem.Tapped += Name;
        TidyUpSortingItem.PresentUnwrapped += Reveal;
        TidyUpFriend.Tickled += AnswerTickling;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += Laugh;
    }

    // A child may have tapped the basket before.
    void Invite()
    {
        if (hasBurst)
            return;
        PlayVoiceOver(Level_Started.Next());
    }

    void RemindToTap()
    {
        PlayVoiceOver(VO_Keep_Tapping.Next());
    }

    void AskToTidySoon()
    {
        if (hasBurst)
            return;
        hasBurst = true;
        StopVoiceOver(0.2f);
        Delay(SecondsUntilTidy, AskToTidy);
    }

    /// <summary>Quick hands have opened a present by then, or put a toy back, and hear about that.</summary>
    void AskToTidy()
    {
        if (!IsSpeaking)
            PlayVoiceOver(VO_tidy.Next());
    }

    void CountMisses()
    {
        if (++timesTapped % MissesUntilEncouragement == 0)
            Encourage();
    }

    /// <summary>Quick fingers on the button hear one line to its end.</summary>
    void Help()
    {
        if (!IsSpeaking)
            Encourage();
    }

    void Encourage() =>
        PlayVoiceOver((Scenes.Find<TidyUpGameController>()!.HasOnlyPresentsLeft ? VOpresent : VOencouragement).Next());

    void EncourageMoreRarely()
    {
        if (!IsSpeaking && encouragement.Comes())
            Encourage();
    }

    void Count(int toys)
    {
        if (toys > Counting.Length)
            return;
        PlayAfterChime(Counting[toys - 1]);
    }

    void Name(TidyUpSortingItem toy) => Name(word, Resources.Sound(toy.data!.word));

    /// <summary>What was in a present is news: it does not wait for the count or a hint.</summary>
    void Reveal(TidyUpSortingItem toy) => Say(word, Resources.Sound(toy.data!.word));

    void Finish() => Run(PraiseAfterCount());

    IEnumerator<Wait> PraiseAfterCount()
    {
        yield return Wait.Until(() => !IsSpeaking);
        PlayVoiceOver(VOfinished.Next());
    }

    void Laugh(string cue)
    {
        var who = cue switch { "Zorla_Laugh" => "Zorla", "Vinka_Giggle" => "Vinka", _ => null };
        // Nobody laughs and speaks at once.
        if (who != null && Game.Time >= nextLaugh && !Speaks(who))
            Giggle(who);
    }

    void AnswerTickling(string who)
    {
        if (laugh is not { IsPlaying: true })
            Giggle(who);
    }

    void Giggle(string who)
    {
        nextLaugh = Game.Time + SecondsBetweenLaughs;
        laugh = (who == "Zorla" ? Zorla_Laugh : Vinka_Laugh).Next();
        laugh!.Play();
    }

    /// <summary>Zorla and Vinka take turns.</summary>
    static Variety<AudioSource> Ways(SceneObject it, string name, int count) =>
        new([.. Enumerable.Range(1, count)
            .Select(number => Mouth(it, number % 2 == 1 ? "Zorla" : "Vinka").Sound($"tidyup/{name}{number:00}"))]);
}
