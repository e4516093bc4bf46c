using Engine;
using QUIB.Framework;
using static QUIB.Activities.Smoothie.SmoothieMakerGameIngredientPhaseController;

namespace QUIB.Activities.Smoothie;

/// <summary>
/// How the customer feels: it follows what happens at the counter, and changes between two ways to stand while nothing does. The
/// phases move it.
/// </summary>
public sealed class SmoothieMakerCharacterAnimations : Component, IPointerClick
{
    const string WALK = "WalkCycle";
    const string MAIN_IDLE = "Idle";

    /// <summary>Looks down.</summary>
    const string IDLE_WITH_EFFECT = "Idle2";

    const string CELEBRATE = "Giggle";
    const string CELEBRATE_ONE_HAND = "Giggle2";
    const string SUPRISE = "ooo";
    const string DRINK = "Sip";

    /// <summary>From the first sip. The drink is just finished.</summary>
    const float BurpAfter = 4.2f;

    const float LeastIdle = 2;
    const float MostIdle = 4;
    const float ChangeChance = 0.4f;

    /// <summary>Out of the mouth, after a drink that went down too quickly.</summary>
    static readonly ParticleLook Bubbles = ParticleLook.SoapBubbles with
    {
        Burst = 12,
        Rate = 0,
        IsEndless = false,
        Life = (0.9f, 1.7f),
        Size = (30, 92),
        Speed = (120, 340),
    };

    Routine? idleChange;

    /// <summary>The only way to stand, once it is set.</summary>
    public string DefaultIdle = "";

    /// <summary>The customer's name and "_", which stand before the names of its animations.</summary>
    public required string characterPrefix;

    public required SkeletonGraphic skeletalObject;

    /// <summary>Where the customer's mouth is.</summary>
    public required SceneObject mouth;

    /// <summary>The customer laughs about itself.</summary>
    public static Signal CharacterLaugh = new();

    public static Signal ChracterBurp = new();

    /// <summary>Somebody has tapped the customer, who may be busy.</summary>
    public static Signal Touched = new();

    /// <summary>The customer giggles about it.</summary>
    public static Signal Tickled = new();

    string Playing => State.GetCurrent(0)?.Name.Replace(characterPrefix, "") ?? "";

    AnimationState State => skeletalObject.AnimationState!;

    bool IsIdle => Playing is MAIN_IDLE or IDLE_WITH_EFFECT;

    string Idle => DefaultIdle == "" ? MAIN_IDLE : DefaultIdle;

    public void OnPointerClick(PointerData pointer)
    {
        Touched.Raise();
        if (!IsIdle)
            return;
        Play(CELEBRATE);
        Tickled.Raise();
    }

    protected override void OnCreate()
    {
        State.Start += AnimationState_Start;
        State.Complete += AnimationState_Complete;
        SmoothieMakerGameIntroPhase.CharacterStartsWalk += WalkCharacter;
        SmoothieMakerGameIntroPhase.CharacterEndsWalk += StopWalkCharacter;
        CharacterStartWalk += WalkCharacter;
        CharacterStopWalk += StopWalkCharacter;
        CharacterCelebrate += CharacterCelebrates;
        CharacterSuprised += IsSurprised;
        SmoothieMakerBlendingPhase.BlenderIsLoudVO += IsSurprised;
        SmoothieMakerGameGlassDecoratingPhase.GlassDecorPhaseStarted += SetLookDownIdleAsDefault;
        SmoothieMakerGameGlassDecoratingPhase.CharacterStartWalk += WalkCharacter;
        SmoothieMakerGameGlassDecoratingPhase.CharacterStopWalk += StopWalkCharacter;
        SmoothieMakerGameGlassDecoratingPhase.CharacterReacts += CharacterCelebrateOrSuprise;
        SmoothieMakerGameDrinkingPhase.CharacterStartDrinking += CharacterDrinks;
        SmoothieMakerGameDrinkingPhase.CharacterStopDrinking += PauseAnimation;
        SmoothieMakerGameDrinkingPhase.CharacterContinueDrinking += ContinueAnimation;
    }

    protected override void OnEnable() => Play(Idle);

    void WalkCharacter() => Play(WALK);

    void StopWalkCharacter() => Play(Idle);

    void CharacterCelebrates() => React(CELEBRATE);

    void IsSurprised() => React(SUPRISE);

    /// <summary>One that runs already goes on.</summary>
    void React(string reaction)
    {
        if (Playing is not (CELEBRATE or SUPRISE))
            Play(reaction);
    }

    void CharacterCelebrateOrSuprise()
    {
        if (!IsIdle)
            return;
        switch (Game.Chance.Next(10))
        {
            case < 4:
                Play(SUPRISE);
                break;
            case < 7:
                Play(CELEBRATE);
                break;
        }
    }

    void SetLookDownIdleAsDefault()
    {
        DefaultIdle = IDLE_WITH_EFFECT;
        Play(DefaultIdle);
    }

    void CharacterDrinks() => Play(DRINK);

    void PauseAnimation()
    {
        idleChange?.Stop();
        State.TimeScale = 0;
    }

    void ContinueAnimation() => State.TimeScale = 1;

    /// <summary>Only the one who is seen feels anything: there is another customer figure in front of the booth.</summary>
    void Play(string animation)
    {
        if (IsRunning)
            State.SetAnimation(0, characterPrefix + animation, loop: animation is WALK or MAIN_IDLE or IDLE_WITH_EFFECT);
    }

    void AnimationState_Start(AnimationState state, int track)
    {
        idleChange?.Stop();
        idleChange = null;
        if (Playing == DRINK)
            Delay(BurpAfter, Burp);
    }

    void AnimationState_Complete(AnimationState state, int track, int rounds)
    {
        switch (Playing)
        {
            case CELEBRATE or SUPRISE:
                Play(Idle);
                break;
            case MAIN_IDLE or IDLE_WITH_EFFECT:
                idleChange ??= Run(WaitAndAnimate(NextIdle()));
                break;
            case DRINK:
                Play(IDLE_WITH_EFFECT);
                CharacterLaugh.Raise();
                Delay(1, () => Play(CELEBRATE_ONE_HAND));
                break;
        }
    }

    void Burp()
    {
        ChracterBurp.Raise();
        Burst.At(mouth, Bubbles);
    }

    string NextIdle()
    {
        if (DefaultIdle != "")
            return DefaultIdle;
        var changes = Game.Chance.NextSingle() < ChangeChance;
        return changes == (Playing == MAIN_IDLE) ? IDLE_WITH_EFFECT : MAIN_IDLE;
    }

    IEnumerator<Wait> WaitAndAnimate(string animation)
    {
        yield return Wait.Seconds(MinMax.Between(LeastIdle, MostIdle));
        Play(animation);
    }
}
