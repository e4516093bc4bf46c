using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Celebrates the end of an activity. First what the child has made is there to look at; then balloons rise, a character comes
/// and laughs, and the game's own figures cheer. Games end in the callback of <see cref="ShowCongratulationsSequence"/>.
/// </summary>
public sealed class CongratulationsScreen : Component
{
    public enum CharacterType { Zorla, Kelto, MrGribble }

    /// <summary>He jumps into view instead of standing on the card.</summary>
    const string Jumper = "Mr.Gribble";

    const string Cheer = "cheer";
    const string CheerSeated = "cheer-seated";

    const float FadeInSeconds = 0.4f;
    const float FadeOutSeconds = 0.1f;
    const float LaughAheadSeconds = 0.2f;

    /// <summary>From the callback until the next screen covers everything.</summary>
    const float SecondsToCover = 1.2f;

    /// <summary>So long the last sentence of the game may still go on while the balloons rise.</summary>
    const float SecondsToFinishSpeaking = 3;

    const float CallbackSeconds = 0.2f;
    const float JumpHeight = 860;

    /// <summary>How far from the middle, where the finished work is.</summary>
    const float Beside = 650;

    const float LeapSeconds = 0.65f;
    const float PauseSeconds = 0.25f;

    static CongratulationsScreen? instance;

    SceneObject? character;
    SceneObject? propsBack;
    SceneObject? propsFront;

    /// <summary>By <see cref="CharacterType"/>. They stand in the scene only while they celebrate.</summary>
    public Blueprint?[] characters = [];

    /// <summary>What each character brings along.</summary>
    public Blueprint?[] props = [];

    /// <summary>What each character plays.</summary>
    public string[] CharacterAnimationNames = [];

    /// <summary>Dims what lies behind.</summary>
    public CanvasGroup? bgFade;

    public List<BirthdayBalloonGroup> balloonGroups = [];

    /// <summary>Carries the character in and out.</summary>
    public required CardTransition characterTransition;

    /// <summary>How long the finished work is there to look at before anybody comes.</summary>
    public float SecondsToAdmire = 1.2f;

    public float SecondsToCelebrate = 5;

    /// <summary>Whether the props come twice, behind the character and before it.</summary>
    public bool BackBalloons;

    public required SceneObject characterParent;
    public required SceneObject propsBackParent;
    public required SceneObject propsFrontParent;

    /// <summary>That of the current scene, if it has one.</summary>
    public static CongratulationsScreen? Instance => instance.OrNone();

    /// <summary>Carries the name of the character's object.</summary>
    public static Signal<string> CharacterLaugh = new();

    public static Signal CongratulationIntro = new();

    /// <summary>The character says goodbye.</summary>
    public static Signal CongratulationOutro = new();

    protected override void OnStart()
    {
        if (bgFade.Exists())
            (bgFade.Alpha, bgFade.BlocksTouch) = (0, false);
        instance = this;
    }

    protected override void OnDestroy()
    {
        if (instance == this)
            instance = null;
    }

    /// <summary>
    /// Celebrates with a <see cref="CharacterType"/>, or with any of them for -1; nobody comes who is in the game already. The
    /// callback comes once, shortly after the character has begun to leave.
    /// </summary>
    public void ShowCongratulationsSequence(Action? onSequenceComplete, int characterIndex = -1)
    {
        characterIndex = ChooseCharacter(characterIndex);
        DestroyAssets();
        PrepareAssets(characterIndex);
        Run(PlaySequence(onSequenceComplete, characterIndex));
    }

    int ChooseCharacter(int wanted)
    {
        var others = Others.Select(figure => figure.Character).ToHashSet();
        if (wanted >= 0 && IsAway(wanted))
            return wanted;
        int[] all = [.. Enumerable.Range(0, Enum.GetValues<CharacterType>().Length)];
        var away = Array.FindAll(all, IsAway);
        return Game.Chance.GetItems(away.Length > 0 ? away : all, 1)[0];

        bool IsAway(int who) =>
            characters.ElementAtOrDefault(who) is not { } character || !others.Contains(character.Name.Replace(".", ""));
    }

    /// <summary>The game's own figures.</summary>
    static IEnumerable<SkeletonGraphic> Others =>
        Scenes.FindAll<SkeletonGraphic>().Where(figure => figure.Skeleton?.Data.HasAnimation(Cheer) == true);

    /// <summary>-1 for the left one, unless more of the others stand there.</summary>
    static int FreeSide => Others.Sum(figure => MathF.Sign(PlaceOf(figure) - Screen.Width / 2f)) < 0 ? 1 : -1;

    static float PlaceOf(SkeletonGraphic figure) => Camera.Showing(figure.Object).ToScreen(figure.Transform.WorldCenter).X;

    /// <summary>Ends character and props.</summary>
    public void DestroyAssets()
    {
        foreach (var asset in new[] { character, propsBack, propsFront })
            asset.OrNone()?.Destroy();
        character = propsBack = propsFront = null;
    }

    void PrepareAssets(int index)
    {
        var side = FreeSide;
        character = Place(characters, index, characterParent)?.At(side * Beside, 0);
        character?.SetActive(false);
        propsBack = Place(props, index, propsBackParent);
        if (BackBalloons)
            propsFront = Place(props, index, propsFrontParent);
    }

    static SceneObject? Place(Blueprint?[] blueprints, int index, SceneObject parent)
    {
        if (blueprints.ElementAtOrDefault(index) is not { } blueprint)
            return null;
        var copy = blueprint.CopyTo(parent);
        // The sounds know the characters by name.
        copy.Name = blueprint.Name;
        return copy;
    }

    IEnumerator<Wait> PlaySequence(Action? onComplete, int index)
    {
        // The finished game takes no more touches.
        if (bgFade.Exists())
            bgFade.BlocksTouch = true;
        Mixer.EndTunes();
        LetTheOthersCheer();
        foreach (var group in balloonGroups)
        {
            group.RefreshBalloons();
            group.ReleaseBalloons();
        }
        yield return Wait.Seconds(SecondsToAdmire);

        Dim(1, FadeInSeconds);
        var banks = Scenes.FindAll<SoundController>();
        for (var left = SecondsToFinishSpeaking; left > 0 && banks.Exists(bank => bank.IsSpeaking); left -= Game.StepSeconds)
            yield return Wait.Frame;

        Laugh(index);
        yield return Wait.Seconds(LaughAheadSeconds);
        var jumps = character?.Name == Jumper;
        if (character.Exists())
        {
            CongratulationIntro.Raise();
            if (jumps)
                Run(Jump(character));
            else
                characterTransition.Reveal();
        }
        yield return Wait.Seconds(SecondsToCelebrate - LaughAheadSeconds);

        if (character.Exists())
            CongratulationOutro.Raise();
        if (!jumps)
            characterTransition.Conceal();
        yield return Wait.Seconds(CallbackSeconds);
        onComplete.Raise();

        yield return Wait.Seconds(SecondsToCover);
        Dim(0, FadeOutSeconds);
        yield return Wait.Seconds(FadeOutSeconds);
        if (bgFade.Exists())
            bgFade.BlocksTouch = false;
        DestroyAssets();
    }

    void Dim(float alpha, float seconds)
    {
        if (bgFade.Exists())
            Tween.Alpha(bgFade, alpha, seconds);
    }

    void LetTheOthersCheer()
    {
        foreach (var figure in Others)
        {
            var isSeated = figure.Object.FindAbove<Vehicle>() != null;
            figure.AnimationState!.SetAnimation(0, isSeated ? CheerSeated : Cheer, loop: true).Time = Game.Chance.NextSingle();
        }
    }

    void Laugh(int index)
    {
        if (!character.Exists())
            return;
        CharacterLaugh.Raise(character.Name);
        character.SetActive(true);
        if (CharacterAnimationNames.ElementAtOrDefault(index) is not { } animation
            || character.Find<SkeletonGraphic>(inactive: true)?.AnimationState is not { } state)
            return;
        state.PlayOnce(animation, Cheer);
    }

    /// <summary>Leaps up from below the screen, now on one side of the work and now on the other.</summary>
    static IEnumerator<Wait> Jump(SceneObject character)
    {
        var start = character.Transform.LocalPosition;
        for (var side = 1; character.Exists(); side = -side)
        {
            character.Transform.LocalPosition = start with { X = side * start.X };
            Tween.LocalY(character, start.Y + JumpHeight, LeapSeconds).Ease(Ease.OutQuad);
            Tween.LocalY(character, start.Y, LeapSeconds).After(LeapSeconds).Ease(Ease.InQuad);
            yield return Wait.Seconds(2 * LeapSeconds + PauseSeconds);
        }
    }
}
