/*
 * Turns the game's signals into sound and speech. Effects are bound to a signal where they are
 * created, or played and stopped by handlers that StartListening attaches. Spoken lines all end in
 * PlayVO, which cuts off the line before and moves the mouth of the guest who speaks.
 * Introductions and goodbyes call it directly and so interrupt, while hints, praise and answers go
 * through Remark and are dropped while a line plays. Giggles and cries bypass both and may overlap
 * with speech.
 */
using Engine;
using QUIB.Framework;
using static QUIB.Activities.TeaParty.TeaPartyGameController;

namespace QUIB.Activities.TeaParty;

/// <summary>
/// What is heard at the party. The guests say everything themselves, one at a time, and move their mouths to it.
/// </summary>
public sealed class TeaPartySoundBank(SceneObject it) : GameSoundBank<TeaPartyGameSceneController>(it, "teaparty")
{
    /// <summary>
    /// Added to a line's length before what follows it, so that the line is over by then and Remark
    /// doesn't drop the next one.
    /// </summary>
    const float Pause = 0.2f;

    /// <summary>Who gets something giggles first.</summary>
    const float GiggleSeconds = 0.9f;

    readonly Variety<Line> partyIntroVO = TwoWays(it, "partyIntroVO", "partyIntroVO2", "Kelto");
    readonly Variety<Line> activityCompleteVO = TwoWays(it, "activityCompleteVO", "activityCompleteVO2", "Kelto");
    readonly Variety<Line> partyOverVO = TwoWays(it, "partyOverVO", "partyOverVO2", "Corvel");
    readonly Variety<Line> balloonsOnboardingVO = TwoWays(it, "balloonsOnboardingVO", "balloonsOnboardingVO2", "Corvel");
    readonly Variety<Line> washingOnboardingVO = TwoWays(it, "washingOnboardingVO", "washingOnboardingVO2", "Kelto");
    readonly Variety<Line> sponge = TwoWays(it, "sponge", "sponge2", "Kelto");
    readonly Variety<Line> shines = TwoWays(it, "shines1", "shines2", "Kelto");
    readonly Variety<Line> hats = TwoWays(it, "hats", "hats2", "Kelto");
    readonly Variety<Line> drinks = TwoWays(it, "drinks", "drinks2", "Ulwin");
    readonly Variety<Line> food1 = TwoWays(it, "food1", "food1b", "Corvel");
    readonly Variety<Line> food2 = TwoWays(it, "food2", "food2b", "Ulwin");
    readonly Variety<Line> dessert = TwoWays(it, "dessert", "dessert2", "Kelto");

    /// <summary>Also explains the balloons.</summary>
    readonly Line bringIt = new(it, "onboarding1", "Corvel");

    readonly Line lookAtDreams = new(it, "onboarding2", "Kelto");
    readonly Line forgetNobody = new(it, "onboarding3", "Ulwin");

    /// <summary>
    /// Looked up by guest.Name, so every guest who speaks, thanks or is tapped needs a key here
    /// with the same letter case; a missing key throws.
    /// </summary>
    readonly Dictionary<string, Voice> voices = new()
    {
        ["Corvel"] = Voice.Of(it, "Corvel", OnCorvelCry, OnCorvelGiggle),
        ["Kelto"] = Voice.Of(it, "Kelto", OnKeltoCry, OnKeltoGiggle),
        ["Ulwin"] = Voice.Of(it, "Ulwin", OnUlwinCry, OnUlwinGiggle),
    };

    public readonly AudioSource positiveFeedback = it.Sound("teaparty/positiveFeedback", OnPositiveAction);
    public readonly AudioSource scrubbingDishes = it.Sound("teaparty/scrubbingDishes", loops: true);
    public readonly AudioSource waterRushing = it.Sound("games/water", loops: true);
    public readonly AudioSource cleanSparkleTing = it.Sound("teaparty/cleanSparkleTing", OnWashingComplete);
    public readonly AudioSource soloEating = it.Sound("teaparty/soloEating", OnSoloEat);
    public readonly AudioSource groupEating = it.Sound("teaparty/groupEating", OnGroupEat);
    public readonly AudioSource groupDrinking = it.Sound("teaparty/groupDrinking", OnGroupDrink);
    public readonly AudioSource table = it.Sound("teaparty/table", OnOptionsServed, after: 0.4f);
    public readonly AudioSource stack = it.Sound("teaparty/stack", OnPlateStacked);
    public readonly AudioSource pickUp = it.Sound("games/pick-up", OnItemPickedUp);
    public readonly AudioSource missed = it.Sound("games/swoosh", OnItemMissed);
    /// <summary>
    /// AnswerTap also plays this one itself when a guest is tapped.
    /// </summary>
    public readonly AudioSource tapped = it.Sound("games/pop", TeaPartyOption.OnOptionTapped);
    public readonly AudioSource balloonTapped = it.Sound("games/boing", TeaPartyItem.OnTapped);

    Variety<Line>? explanations;
    Variety<Line>? reminders;
    Line? activeVO;
    TeaPartyCharacter? speaker;

    /// <summary>What will be said about the last thing given.</summary>
    Line? comment;

    /// <summary>
    /// activeVO stays set after its line has ended, so the source is asked. Giggles and cries are
    /// not lines and don't count as speaking.
    /// </summary>
    public override bool IsSpeaking => activeVO?.Source.IsPlaying == true;

    protected override void StartListening()
    {
        base.StartListening();
        OnGameLoaded += OnActivityIntro;
        OnGameEnd += OnActivityOutro;
        OnHatsIntro += IntroduceHats;
        OnDrinksIntro += IntroduceDrinks;
        OnFood1Intro += IntroduceFood1;
        OnFood2Intro += IntroduceFood2;
        OnDessertIntro += IntroduceDessert;
        OnPartyEnd += EndParty;
        OnBalloonsIntro += IntroduceBalloons;
        OnWashingIntro += IntroduceWashing;
        OnReminder += Remind;
        OnPlateStacked += PraisePlate;
        // Loops don't end by themselves, so each start signal here needs its end signal to follow.
        OnScrubbingStart += scrubbingDishes.Play;
        OnScrubbingEnd += scrubbingDishes.StopSoftly;
        OnRinseStart += waterRushing.Play;
        OnRinseEnd += waterRushing.StopSoftly;
        OnWishGranted += Thank;
        OnOtherGiven += Wonder;
        OnLeftOut += AskForMore;
        OnFarewell += SayGoodbye;
        TeaPartyCharacter.OnTapped += AnswerTap;
    }

    /// <summary>Guests who giggle together are as loud as one.</summary>
    protected override void OnFrame()
    {
        // Loudness adds up by power, so each of n giggles gets 1/√n: 1 for one, about 0.71 for
        // two, 0.58 for three. Max keeps the division from being by zero when nobody giggles.
        var loudness = 1 / MathF.Sqrt(Math.Max(1, voices.Values.Count(voice => voice.Giggling.IsPlaying)));
        foreach (var voice in voices.Values)
            voice.Giggling.Volume = loudness;
    }

    void OnActivityIntro() => PlayVO(partyIntroVO.Next()!);

    void OnActivityOutro() => PlayVO(activityCompleteVO.Next()!);

    void IntroduceHats() => Introduce(hats.Next()!);

    void IntroduceDrinks() => Introduce(drinks.Next()!);

    void IntroduceFood1() => Introduce(food1.Next()!);

    void IntroduceFood2() => Introduce(food2.Next()!);

    void IntroduceDessert() => Introduce(dessert.Next()!);

    void EndParty() => PlayVO(partyOverVO.Next()!);

    void IntroduceBalloons()
    {
        var line = balloonsOnboardingVO.Next()!;
        PlayVO(line);
        // After a line of 3 seconds, the explanation is due at 3.2.
        Delay(line.Length + Pause, ExplainBalloons);
    }

    void IntroduceWashing() => PlayVO(washingOnboardingVO.Next()!);

    void Introduce(Line line)
    {
        PlayVO(line);
        // Drops an explanation still due from an earlier introduction, so that only one is pending
        // and it is timed from the line just started.
        CancelDelay(nameof(ExplainUnlessBegun));
        Delay(line.Length + Pause, ExplainUnlessBegun);
    }

    /// <summary>A child who has begun already needs no explanation.</summary>
    void ExplainUnlessBegun()
    {
        // Nothing is said without a game, during an interaction, or once any guest has an item.
        if (TeaPartyGameController.Instance is { IsInteracting: false } game && !game.Characters.Exists(guest => guest.HasItem))
            Explain(game);
    }

    void Explain(TeaPartyGameController game)
    {
        // Made on first use, because field initialisers can't refer to other instance fields such
        // as bringIt.
        explanations ??= new(bringIt, lookAtDreams);
        reminders ??= new(bringIt, lookAtDreams, forgetNobody);
        // The line about forgetting nobody only joins in once some guest has an item and others
        // may still be waiting.
        Remark((game.Characters.Exists(guest => guest.HasItem) ? reminders : explanations).Next()!);
    }

    void Remind()
    {
        // The order matters: the last case takes any game that the two phases above it didn't.
        // Without a game no case matches, and nothing is said.
        switch (TeaPartyGameController.Instance)
        {
            case { Phase: TeaPartyPhase.Sink }:
                Remark(sponge.Next()!);
                break;
            case { Phase: TeaPartyPhase.Balloon, LeavingGuest: var guest }:
                Remark(voices[guest.Name].Waits.Next()!);
                break;
            case { } game:
                Explain(game);
                break;
        }
    }

    void PraisePlate() => Remark(shines.Next()!);

    void ExplainBalloons()
    {
        // Looks only at the guests of the balloon phase, where ExplainUnlessBegun looks at all of
        // them.
        if (TeaPartyGameController.Instance is { IsInteracting: false, BalloonPhaseCharacters: var guests }
            && !guests.Exists(guest => guest.HasItem))
        {
            Remark(bringIt);
        }
    }

    void Thank(TeaPartyCharacter guest) => Comment(voices[guest.Name].Thanks.Next()!);

    void Wonder(TeaPartyCharacter guest) => Comment(voices[guest.Name].Others.Next()!);

    void AskForMore(TeaPartyCharacter guest) => Comment(voices[guest.Name].Waits.Next()!);

    /// <summary>Giggles about the balloon, says goodbye, and giggles once more on the way home.</summary>
    void SayGoodbye(TeaPartyCharacter guest)
    {
        var voice = voices[guest.Name];
        // Only leaves room for the first giggle, which isn't started here. With a goodbye of 2
        // seconds, the words start at 0.9 and the second giggle at 0.9 + 2 + 0.2 = 3.1.
        Delay(GiggleSeconds, () => PlayVO(voice.Bye));
        Delay(GiggleSeconds + voice.Bye.Length + Pause, voice.Giggle);
    }

    void AnswerTap(TeaPartyCharacter guest)
    {
        tapped.Play();
        // A guest with an open request asks for it again, unless somebody is speaking. Any other
        // guest giggles, except while he is speaking himself, so that he doesn't giggle over his
        // own words.
        if (guest.IsRequesting)
            Remark(voices[guest.Name].Waits.Next()!);
        else if (!IsSpeaking || speaker != guest)
            voices[guest.Name].Giggle();
    }

    /// <summary>Thanks come before what others say to it.</summary>
    void Comment(Line line)
    {
        // The first comment starts the delay and is kept; later ones are dropped until it has been
        // said. If thanks arrive at 0 seconds and another guest's remark at 0.3, only the thanks
        // are heard, at 0.9. This test has to come before the assignment below, or the delay would
        // never start.
        if (comment == null)
            Delay(GiggleSeconds, SayComment);
        comment ??= line;
    }

    void SayComment()
    {
        Remark(comment!);
        // Cleared even if Remark dropped the line, because a comment left here would block all
        // later ones.
        comment = null;
    }

    /// <summary>Says something that can be left out while somebody speaks.</summary>
    void Remark(Line line)
    {
        // A line that comes at a bad moment is lost, not kept for later.
        if (!IsSpeaking)
            PlayVO(line);
    }

    void PlayVO(Line line)
    {
        // The old line and its speaker are silenced before both fields are overwritten; afterwards
        // nothing would lead back to them, and the mouth would go on moving.
        activeVO?.Source.Stop();
        speaker.OrNone()?.Hush();
        activeVO = line;
        line.Source.Play();
        // Searched anew for each line. If no guest of that name is in the scene, the line is still
        // heard, but no mouth moves.
        speaker = Scenes.FindAll<TeaPartyCharacter>().Find(guest => guest.Name == line.Speaker);
        speaker?.Talk(line.Length);
    }

    static Variety<Line> TwoWays(SceneObject it, string one, string other, string speaker) =>
        new(new Line(it, one, speaker), new Line(it, other, speaker));

    /// <summary>Something that one of the guests says.</summary>
    sealed class Line(SceneObject it, string name, string speaker)
    {
        public readonly AudioSource Source = it.Sound("teaparty/" + name);
        public readonly string Speaker = speaker;

        /// <summary>
        /// Without a clip this is 0, and delays counted from it shrink to their fixed part.
        /// </summary>
        public float Length => Source.Clip?.Length ?? 0;
    }

    /// <summary>What each guest has to say for himself.</summary>
    sealed class Voice(SceneObject it, string name) : Component
    {
        /// <summary>
        /// Sound names start with the guest's name in lower case, so Corvel's cry is
        /// teaparty/corvelCry.
        /// </summary>
        readonly AudioSource cry = it.Sound($"teaparty/{name.ToLowerInvariant()}Cry");
        public readonly AudioSource Giggling = it.Sound($"teaparty/{name.ToLowerInvariant()}Giggle");

        public readonly Variety<Line> Thanks = new(Say(it, name, "Thanks1"), Say(it, name, "Thanks2"));
        public readonly Variety<Line> Others = new(Say(it, name, "Other1"), Say(it, name, "Other2"));
        public readonly Variety<Line> Waits = new(Say(it, name, "Waits1"), Say(it, name, "Waits2"));
        public readonly Line Bye = Say(it, name, "Bye");

        /// <summary>
        /// Attaches the voice to the scene object and connects it to its guest's two signals, which
        /// the constructor alone doesn't do.
        /// </summary>
        public static Voice Of(SceneObject it, string name, Signal cries, Signal giggles)
        {
            var voice = new Voice(it, name);
            it.With(voice);
            cries += voice.Cry;
            giggles += voice.Giggle;
            return voice;
        }

        void Cry() => cry.Play();

        public void Giggle()
        {
            // A guest who is cheered up stops crying at once, so that both are not heard together.
            cry.Stop();
            Giggling.Play();
        }

        /// <summary>
        /// Only the sound's name is put in lower case; the speaker keeps his spelling, because
        /// PlayVO compares it with guest.Name.
        /// </summary>
        static Line Say(SceneObject it, string name, string what) => new(it, name.ToLowerInvariant() + what, name);
    }
}
