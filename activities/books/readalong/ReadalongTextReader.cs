using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Readalong;

/// <summary>Reads one line of a page aloud, while its words light up one after the other.</summary>
public partial class ReadalongTextReader : StandardController
{
    /// <summary>Seconds that the voice has been heard.</summary>
    public float timeCurrent;

    /// <summary>The word that is spoken now; -1 before the first.</summary>
    public int currentDisplayIndex = -1;

    /// <summary>When each word begins, in milliseconds; that of the voice unless something else is set.</summary>
    public IReadOnlyList<int> timing = [];

    public ReadalongTextColourer?[] colourers = [];
    public AudioSourceController? audioController;

    /// <summary>The last word has been spoken.</summary>
    public event Action? complete;

    protected override void SetupProps()
    {
        base.SetupProps();
        colourers = [.. Object.FindAll<Text>().Select(text => text.Get<ReadalongTextColourer>())];
        audioController ??= Get<AudioSourceController>();
        if (timing.Count == 0)
            timing = audioController?.AudioSource?.Clip?.Words ?? [];
    }

    protected override void StartListening()
    {
        base.StartListening();
        audioController!.OnAudioCompleted += Complete;
    }

    public void StartReading() => audioController!.Play();

    public void StopReading() => audioController!.Pause();

    /// <summary>Back to the first word, which nobody has read yet.</summary>
    public void Reset()
    {
        SetupProps();
        timeCurrent = 0;
        currentDisplayIndex = -1;
        audioController!.Pause();
        audioController.AudioPlaybackTime = 0;
        UpdateTextDisplay(-1);
    }

    protected override void OnFrame()
    {
        if (timing.Count == 0 || audioController is not { IsPlaying: true })
            return;
        timeCurrent = audioController.AudioPlaybackTime;
        var previous = currentDisplayIndex;
        currentDisplayIndex = GetIndexFromTime(timeCurrent * 1000);
        if (currentDisplayIndex != previous)
            UpdateTextDisplay(currentDisplayIndex);
    }

    /// <summary>The last word that has begun before a time in milliseconds; -1 for none.</summary>
    public int GetIndexFromTime(float time)
    {
        for (var i = timing.Count - 1; i >= 0; i--)
        {
            if (timing[i] < time)
                return i;
        }
        return -1;
    }

    /// <summary>
    /// Hands a word on to the texts that share the voice. The first word of a text lights up with the last one before it.
    /// </summary>
    public void UpdateTextDisplay(int index)
    {
        foreach (var colourer in colourers)
        {
            if (colourer == null)
                continue;
            colourer.UpdateTextDisplay(index);
            index -= colourer.length - 1;
        }
    }

    void Complete() => complete.Raise();
}
