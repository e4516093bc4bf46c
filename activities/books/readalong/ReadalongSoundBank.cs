using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Readalong;

/// <summary>
/// What is heard in a book beside its voices: pages that turn, and what the figures on them do. A new moment of a figure needs no
/// more than a sound of its name in content/sounds/books, and may have a second one: Kelto_Cheer, Kelto_Cheer2.
/// </summary>
public sealed class ReadalongSoundBank(SceneObject it) : SoundController
{
    /// <summary>Moments whose sound has another name.</summary>
    static readonly Dictionary<string, string> OtherNames = new()
    {
        ["Kelto_Eating"] = "KeltoEating",
        ["Kelto_Jump"] = "KeltoJump",
        ["Zorla_Eating"] = "ZorlaEating",
        ["ZorlaDrum"] = "BassDrum",
        ["Wrenna_Play"] = "Guiro",
        ["Ysolde_Play"] = "Maracas",
        ["Tobrin_Play"] = "Triangle",
    };

    readonly AudioSource[] pageFlips = it.Sounds("books/pageFlip0", 5);
    readonly AudioSource[] mudSplashes = it.Sounds("books/MudSplash0", 4);
    readonly Dictionary<string, Variety<AudioSource>> sounds = [];

    public readonly AudioSource LaughLoop = it.Sound("books/LaughLoop", loops: true);

    /// <summary>Its eight notes would go on into the end.</summary>
    readonly AudioSource recorder = it.Sound("books/Recorder");

    /// <summary>Whoever else laughs joins in the same loop.</summary>
    bool laughing;

    public override bool IsSpeaking => ReadalongPageController.IsVoiceHeard;

    protected override void StartListening()
    {
        base.StartListening();
        ReadalongPageController.transitioning += OnPageFlipped;
        SkeletalAnimationEvent.OnPlaySkeletalEvent += HandleSkeletalSound;
        ActivityCompleteController.revealed += ActivityComplete;
    }

    void OnPageFlipped()
    {
        LaughLoop.Stop();
        laughing = false;
        PlayRandomAudio(pageFlips);
        Log.Note("ReadalongSoundBank.OnPageFlipped");
    }

    void HandleSkeletalSound(string soundEvent)
    {
        Log.Note("ReadalongSoundBank.HandleSkeletalSound " + soundEvent);
        switch (soundEvent)
        {
            case "ZorlaLaugh" when !laughing:
                laughing = true;
                LaughLoop.Play();
                break;
            case "Jorie_Play":
                recorder.Play();
                break;
            case "MudSplash":
                PlayRandomAudio(mudSplashes);
                break;
            default:
                Find(OtherNames.GetValueOrDefault(soundEvent, soundEvent)).Next()?.Play();
                break;
        }
    }

    Variety<AudioSource> Find(string name)
    {
        if (!sounds.TryGetValue(name, out var ways))
        {
            string[] paths = ["books/" + name, $"books/{name}2"];
            sounds[name] = ways = new([.. paths.Where(Resources.HasSound).Select(path => it.Sound(path))]);
        }
        return ways;
    }

    void ActivityComplete()
    {
        LaughLoop.Stop();
        recorder.Stop();
    }
}
