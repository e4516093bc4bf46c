using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>What is heard in a book beside its voices: pages that turn, and what the figures on them do.</summary>
public sealed class ReadalongSoundBank(SceneObject it) : SoundController
{
    readonly AudioSource[] pageFlips = it.Sounds("books/pageFlip0", 5);
    readonly AudioSource[] mudSplashes = it.Sounds("books/MudSplash0", 4);

    public readonly AudioSource LaughLoop = it.Sound("books/LaughLoop", loops: true);
    public readonly AudioSource Recorder = it.Sound("books/Recorder");

    /// <summary>By the moments of the figures' clips.</summary>
    readonly Dictionary<string, AudioSource> sounds = new()
    {
        ["Kelto_Giggle"] = it.Sound("books/Kelto_Giggle"),
        ["Kelto_Snoring"] = it.Sound("books/Kelto_Snoring"),
        ["Kelto_Cheer"] = it.Sound("books/Kelto_Cheer"),
        ["Kelto_Eating"] = it.Sound("books/KeltoEating"),
        ["Kelto_Jump"] = it.Sound("books/KeltoJump"),
        ["Kelto_Brushing"] = it.Sound("books/Kelto_Brushing"),
        ["Zorla_Eating"] = it.Sound("books/ZorlaEating"),
        ["Zorla_Laugh"] = it.Sound("books/Zorla_Laugh"),
        ["Zorla_Brushing"] = it.Sound("books/Zorla_Brushing"),
        ["ZorlaDrum"] = it.Sound("books/BassDrum"),
        ["Odrey_Laugh"] = it.Sound("books/Odrey_Laugh"),
        ["Bramwick_Cheer"] = it.Sound("books/Bramwick_Cheer"),
        ["OldrikCheer"] = it.Sound("books/OldrikCheer"),
        ["Lusk_Bounce"] = it.Sound("books/Lusk_Bounce"),
        ["Wrenna_Play"] = it.Sound("books/Guiro"),
        ["Ysolde_Play"] = it.Sound("books/Maracas"),
        ["Tobrin_Play"] = it.Sound("books/Triangle"),
        ["Seedshake"] = it.Sound("books/Seedshake"),
        ["Dropseed"] = it.Sound("books/Dropseed"),
        ["Bedtime_Water"] = it.Sound("books/Bedtime_Water"),
    };

    /// <summary>One laughing figure after the other joins in the same loop.</summary>
    bool laughing;

    protected override void StartListening()
    {
        base.StartListening();
        ReadalongPageController.transitioning += OnPageFlipped;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
        ActivityCompleteController.revealed += ActivityComplete;
    }

    protected override void StopListening()
    {
        base.StopListening();
        SkeletalAnimationEvent.OnPlaySkeletalEvent -= HandleSkeletalSound;
        ActivityCompleteController.revealed -= ActivityComplete;
    }

    void OnPageFlipped()
    {
        LaughLoop.Stop();
        laughing = false;
        PlayRandomAudio(pageFlips);
        Log.Info("ReadalongSoundBank.OnPageFlipped");
    }

    void HandleSkeletalSound(string soundEvent)
    {
        Log.Info("ReadalongSoundBank.HandleSkeletalSound " + soundEvent);
        switch (soundEvent)
        {
            case "ZorlaLaugh" when !laughing:
                laughing = true;
                LaughLoop.Play();
                break;
            case "Jorie_Play":
                Recorder.Play();
                break;
            case "MudSplash":
                PlayRandomAudio(mudSplashes);
                break;
            default:
                sounds.GetValueOrDefault(soundEvent)?.Play();
                break;
        }
    }

    void ActivityComplete()
    {
        LaughLoop.Stop();
        Recorder.Stop();
    }
}
