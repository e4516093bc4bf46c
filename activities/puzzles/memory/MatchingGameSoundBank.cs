using Engine;
using QUIB.Framework;
using static QUIB.Activities.Memory.MatchingGameController;

namespace QUIB.Activities.Memory;

public sealed class MatchingGameSoundBank(SceneObject it) : GameSoundBank<MatchingGameSceneController>(it, "memory")
{
    /// <summary>The faces are seen first, then somebody explains.</summary>
    const float InstructionDelay = 2;

    const float SecondsToTurnUp = 0.3f;

    /// <summary>The second card is turned first.</summary>
    const float TalkDelay = 0.7f;

    public readonly AudioSource matchSuccess = it.Sound("memory/matchSuccess", correctCard);
    public readonly AudioSource matchwrong = it.Sound("memory/matchwrong", incorrectCard);
    public readonly AudioSource flip = it.Sound("memory/flip", cardFlipped);
    public readonly AudioSource touch = it.Sound("games/pop", CardButtonUI.cardTouched);
    public readonly AudioSource hint = it.Sound("memory/hint", hintShown);
    public readonly AudioSource flipAll = it.Sound("memory/flipAll", finalPairFlipped);

    /// <summary>The spoken instruction.</summary>
    public readonly AudioSource VOmatch = it.Sound("memory/VOmatch");

    /// <summary>"Look at the pictures! Now they hide": so it must begin while they can be seen.</summary>
    readonly SoundClip? remember = Resources.Sound("memory/VOremember");

    readonly Variety<SoundClip?> instructions = Lines("memory/VOmatch", "memory/VOtwins", "memory/VOremember");
    readonly Variety<SoundClip?> praise = Lines("memory/VOpair", 4);
    readonly Variety<SoundClip?> comforts = Lines("memory/VOother", 3);
    readonly Variety<SoundClip?> encouragements = Lines("memory/VOlook", 3);
    readonly NowAndThen praising = new(0, 2);
    readonly NowAndThen comforting = new(1, 4);
    readonly AudioSource talk = it.Child("Talk").Add<AudioSource>();
    readonly EverRarer reminder = new();

    protected override void StartListening()
    {
        base.StartListening();
        correctCard += Praise;
        incorrectCard += Comfort;
        OnInactive += Encourage;
        finalPairFlipped += LeaveTheWord;
    }

    protected override void GameStarted()
    {
        var line = instructions.Next();
        Say(VOmatch, line, line == remember ? SecondsToTurnUp : InstructionDelay);
    }

    // Neither comes while anybody speaks: quick fingers shall not cut every word short.
    void Praise()
    {
        if (!IsSpeaking && praising.Comes())
            Say(talk, praise.Next(), TalkDelay);
    }

    void Comfort()
    {
        if (!IsSpeaking && comforting.Comes())
            Say(talk, comforts.Next(), TalkDelay);
    }

    /// <summary>The celebration speaks next, once a sentence that has begun is over.</summary>
    void LeaveTheWord()
    {
        if (talk.Position == 0)
            talk.Stop();
    }

    void Encourage()
    {
        if (reminder.Comes())
            Say(talk, encouragements.Next());
    }
}
