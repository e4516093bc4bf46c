using Engine;
using QUIB.Framework;

namespace QUIB.Activities.HideAndSeek;

/// <summary>What is heard in hide and seek. Friends giggle from where they hide, on the left or on the right.</summary>
public sealed class HideAndSeekGameSoundBank(SceneObject it) : GameSoundBank<HideAndSeekSceneController>(it, "hideandseek")
{
    const float InstructionDelay = 0.5f;

    // A friend this far from the middle of the view, in world units, is still heard in the middle; then the sound moves outwards.
    const float Middle = 2.5f;
    const float PanPerUnit = 0.125f;
    const float WidestPan = 0.8f;

    /// <summary>Eight friends at once would be the loudest moment of the whole app.</summary>
    const int MostLaughing = 3;

    public readonly AudioSource VOHideAndSeek = it.Sound("hideandseek/VOHideAndSeek");
    public readonly AudioSource countdownStart = it.Sound("hideandseek/countdownStart", CountdownController.started);
    public readonly AudioSource countdown3 = it.Sound("numbers/3");
    public readonly AudioSource countdown2 = it.Sound("numbers/2");
    public readonly AudioSource countdown1 = it.Sound("numbers/1");
    public readonly AudioSource countdownDone = it.Sound("hideandseek/countdownDone", CountdownController.countdownCompleted);
    public readonly AudioSource countdownClick = it.Sound("hideandseek/countdownClick", CountdownController.countUpdated);
    public readonly AudioSource countdownClickHigh = it.Sound("hideandseek/countdownClickHigh");
    public readonly AudioSource FoundGenericA = it.Sound("hideandseek/FoundGenericA", HidingSpotCharacterController.selected);
    public readonly AudioSource FoundGenericB = it.Sound("hideandseek/FoundGenericB", HidingSpotCharacterController.selected);
    public readonly AudioSource greeting = it.Sound("games/pop3", HidingSpotCharacterController.greeted);
    public readonly AudioSource gameCompleteVO = it.Sound("hideandseek/gameCompleteVO");

    readonly Variety<SoundClip?> instructions =
        Lines("hideandseek/VOHideAndSeek", "hideandseek/VOHideAndSeek2", "hideandseek/VOHideAndSeek3");
    readonly Variety<SoundClip?> starts = Lines("hideandseek/VOHideAndSeekStart0", 3);
    readonly Variety<SoundClip?> encouragements = Lines("hideandseek/VOlook", 3);
    readonly Variety<SoundClip?> endings = Lines("hideandseek/gameCompleteVO", "hideandseek/gameCompleteVO2");
    readonly AudioSource talk = it.Child("Talk").Add<AudioSource>();
    readonly EverRarer reminder = new();
    readonly NowAndThen cheering = new(3, 6);
    bool isEverybodyFound;

    /// <summary>Zorla has none: she does the talking.</summary>
    readonly Dictionary<string, FriendsVoice> voices =
        HideAndSeekScene.Friends.ToDictionary(name => name, name => new FriendsVoice(it, name));

    protected override void StartListening()
    {
        base.StartListening();
        CountdownController.countUpdated += OnCountUpdated;
        CountdownController.completed += OnCountCompleted;
        HidingSpotCharacterController.selected += OnCharacterFound;
        HidingCharacterTransition.sound += Giggle;
        HidingCharactersToFindController.sound += Giggle;
        HideAndSeekGameController.allCharactersCollected += PlayEndVO;
        HideAndSeekGameController.OnInactivity += Encourage;
    }

    protected override void GameStarted() => Say(VOHideAndSeek, instructions.Next(), InstructionDelay);

    void OnCountUpdated(int count)
    {
        switch (count)
        {
            case 3:
                PlayVoiceOver(countdown3);
                break;
            case 2:
                PlayVoiceOver(countdown2);
                break;
            case 1:
                PlayVoiceOver(countdown1);
                countdownClickHigh.Play();
                break;
        }
    }

    void OnCountCompleted() => Say(talk, starts.Next());

    void OnCharacterFound(HidingSpotCharacterController character)
    {
        reminder.Restart();
        if (VoiceOf(character) is { } voice)
            Say(voice.Source, voice.Found);
    }

    /// <summary>Nobody laughs and speaks at once. In the end they hop without a pause, but not each hop is heard.</summary>
    void Giggle(HidingSpotCharacterController character)
    {
        if (VoiceOf(character) is not { Source.IsPlaying: false } voice
            || voices.Values.Count(friend => friend.Source.IsPlaying) >= MostLaughing
            || isEverybodyFound && !cheering.Comes())
            return;
        voice.Source.Clip = voice.Giggles.Next();
        voice.Source.Play();
    }

    void PlayEndVO()
    {
        isEverybodyFound = true;
        Run(SayAfterTheLastFriend());
    }

    IEnumerator<Wait> SayAfterTheLastFriend()
    {
        yield return Wait.Until(() => !IsSpeaking);
        Say(gameCompleteVO, endings.Next());
    }

    void Encourage()
    {
        if (reminder.Comes())
            Say(talk, encouragements.Next());
    }

    /// <summary>From where the friend is.</summary>
    FriendsVoice? VoiceOf(HidingSpotCharacterController character)
    {
        // A copy in the row of friends has "(Clone)" behind its name.
        if (!voices.TryGetValue(character.Object.Name.Split(' ', '(')[0], out var voice))
            return null;
        var x = character.Transform.X;
        voice.Source.Pan = MathF.Sign(x) * Math.Clamp((MathF.Abs(x) - Middle) * PanPerUnit, 0, WidestPan);
        return voice;
    }

    sealed class FriendsVoice(SceneObject bank, string name)
    {
        public readonly AudioSource Source = bank.Child(name).Add<AudioSource>();
        public readonly Variety<SoundClip?> Giggles = Lines("laughs/" + name, 2);
        public readonly SoundClip? Found = Resources.Sound("hideandseek/found" + name);
    }
}
