using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Framework;

/// <summary>
/// Celebrates the end of an activity: balloons rise, the screen dims, and a character comes on a card and laughs. Games end in the
/// callback of <see cref="ShowCongratulationsSequence"/>.
/// </summary>
public sealed class CongratulationsScreen : Component
{
    public enum CharacterType { Zorla, Kelto, MrGribble }

    /// <summary>He jumps up the screen instead of standing on the card.</summary>
    const string Jumper = "Mr.Gribble";

    const float FadeInSeconds = 0.2f;
    const float FadeOutSeconds = 0.1f;
    const float LaughAheadSeconds = 0.2f;

    /// <summary>So long the last sentence of the game may still go on while the balloons rise.</summary>
    const float SecondsToFinishSpeaking = 3;

    const float CallbackSeconds = 0.2f;
    const float JumpHeight = 1200;
    const float LeapSeconds = 0.95f;
    const float LandedSeconds = 0.45f;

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

    /// <summary>Carries the character in and out; its time is that of the celebration.</summary>
    public required CardTransition characterTransition;

    /// <summary>Whether the props come twice, behind the character and before it.</summary>
    public bool BackBalloons;

    public required SceneObject characterParent;
    public required SceneObject propsBackParent;
    public required SceneObject propsFrontParent;

    /// <summary>That of the current scene, if it has one.</summary>
    public static CongratulationsScreen? Instance => instance.OrNone();

    /// <summary>Carries the name of the character's object.</summary>
    public static event Action<string>? CharacterLaugh;

    public static event Action? CongratulationIntro;

    protected override void OnStart()
    {
        if (bgFade.Exists())
            (bgFade.Alpha, bgFade.BlocksTouch) = (0, false);
        instance = this;
    }

    /// <summary>
    /// Celebrates with a <see cref="CharacterType"/>, or with any of them for -1. The callback comes once, shortly after the character
    /// has begun to leave.
    /// </summary>
    public void ShowCongratulationsSequence(Action? onSequenceComplete, int characterIndex = -1)
    {
        if (characterIndex < 0)
            characterIndex = Game.Chance.Next(Enum.GetValues<CharacterType>().Length);
        DestroyAssets();
        PrepareAssets(characterIndex);
        Run(PlaySequence(onSequenceComplete, characterIndex));
    }

    /// <summary>Ends character and props.</summary>
    public void DestroyAssets()
    {
        foreach (var asset in new[] { character, propsBack, propsFront })
            asset.OrNone()?.Destroy();
        character = propsBack = propsFront = null;
    }

    void PrepareAssets(int index)
    {
        character = Place(characters, index, characterParent);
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
        var length = characterTransition.transitionTime;
        foreach (var group in balloonGroups)
        {
            group.RefreshBalloons();
            group.ReleaseBalloons();
        }
        Dim(true);
        yield return Wait.Seconds(FadeInSeconds);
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
                Jump(character);
            else
                characterTransition.Reveal();
        }
        yield return Wait.Seconds(length - FadeInSeconds - LaughAheadSeconds);

        if (!jumps)
            characterTransition.Conceal();
        yield return Wait.Seconds(CallbackSeconds);
        onComplete.Raise();

        yield return Wait.Seconds(length / 2 - CallbackSeconds);
        Dim(false);
        yield return Wait.Seconds(FadeOutSeconds);
        DestroyAssets();
    }

    /// <summary>While it is dim, the finished game takes no touches.</summary>
    void Dim(bool dims)
    {
        if (!bgFade.Exists())
            return;
        bgFade.BlocksTouch = dims;
        Tween.Alpha(bgFade, dims ? 1 : 0, dims ? FadeInSeconds : FadeOutSeconds);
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
        state.PlayOnce(animation, "wave");
    }

    /// <summary>Two leaps: to the middle of the screen, and out at its top.</summary>
    static void Jump(SceneObject character)
    {
        var start = character.Transform.LocalY;
        Tween.LocalY(character, start + JumpHeight / 2, LeapSeconds).Ease(Ease.OutQuad);
        Tween.LocalY(character, start + JumpHeight, LeapSeconds).After(LeapSeconds + LandedSeconds).Ease(Ease.InQuad)
            .OnComplete(() => character.Transform.LocalY = start);
    }
}
