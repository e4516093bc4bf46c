/*
 * Checks the sound assets of the app: the order of spoken lines, chains of them, loops and the
 * sounds of buttons. The constructor adds the sound players to an object of the current scene, and
 * the assets play through these. Tests therefore look at the AudioSource objects in the scene, or
 * at the asset's current clip, and let time pass with Player.Wait so that clips can end.
 */
using Engine;
using QUIB.Framework;

namespace App.Tests.Shell;

public class AudioAssetTests : AppTest
{
    readonly SceneObject sounds;

    public AudioAssetTests()
    {
        sounds = Scenes.Current.Root.Child("Sounds");
        SoundPlayers.AddTo(sounds);
    }

    /// <summary>
    /// Spoken lines share this one source, so its clip tells who is speaking.
    /// </summary>
    AudioSource Voice => sounds.FindChild("Voices")!.Get<AudioSource>()!;

    static SoundClip Clip(string path) => Resources.Sound(path)!;

    [Fact]
    public void LinesInOrderGoRound()
    {
        var line = new VoiceOverAsset("dialogs/quit", "dialogs/offline", "app/VOZorlaGreeting")
        {
            PlayOrder = AudioPlayOrder.PlayInOrder,
        };
        // Four draws from three lines show the step from the last back to the first.
        var played = Enumerable.Range(0, 4).Select(_ => Path.GetFileNameWithoutExtension(line.GetNextClipInOrder()!.Name));
        Assert.Equal(["quit", "offline", "VOZorlaGreeting", "quit"], played);
    }

    [Fact]
    public void NoLineComesTwiceRunning()
    {
        var line = new VoiceOverAsset("dialogs/quit", "dialogs/offline", "app/VOZorlaGreeting");
        // No order is set here. Forty draws leave ample room for all three lines to turn up, and
        // each is then compared with its follower.
        var played = Enumerable.Range(0, 40).Select(_ => line.GetNextClipInOrder()).ToList();
        Assert.Equal(3, played.Distinct().Count());
        Assert.DoesNotContain(played.Zip(played.Skip(1)), pair => pair.First == pair.Second);
    }

    [Fact]
    public void ChainedLinesFollowEachOtherUntilSomebodyElseSpeaks()
    {
        var (first, second, third) = (new VoiceOverAsset("dialogs/quit"), new VoiceOverAsset("dialogs/offline"),
            new VoiceOverAsset("app/VOZorlaGreeting"));
        // The asset without lines has nothing to play and must not break the chain: the second
        // line follows right after the first.
        first.Play().Then(new VoiceOverAsset()).Then(second).Then(third);
        Assert.Equal(Clip("dialogs/quit"), Voice.Clip);
        Player.Wait(Clip("dialogs/quit").Length + 0.1f);
        Assert.Equal(Clip("dialogs/offline"), Voice.Clip);

        // Speaking anew drops what was left of the chain. The wait lasts as long as the second
        // line would have, after which a surviving chain would go on to the third.
        first.Play();
        Player.Wait(Clip("dialogs/offline").Length + 0.1f);
        Assert.Equal(Clip("dialogs/quit"), Voice.Clip);
        first.Stop();
        Assert.Null(Voice.Clip);
    }

    [Fact]
    public void ALoopHasOneSourceUntilItIsStopped()
    {
        var rain = new SFXAsset("app/sfxLoadingSounds") { isLooping = true };
        rain.Play();
        rain.Play();
        // Longer than the clip, so a source that is still playing must have gone round.
        Player.Wait(Clip("app/sfxLoadingSounds").Length + 1);
        Assert.True(Assert.Single(Player.FindAll("Loop")).Get<AudioSource>()!.IsPlaying);
        rain.Stop();
        // The source leaves the scene only with the next step.
        Engine.Game.Step();
        Assert.Empty(Player.FindAll("Loop"));
    }

    /// <summary>
    /// Names are matched with their case: "Home" has a sound, "home" has none.
    /// </summary>
    [Theory]
    [InlineData("Home", "sfxUIConfirm2")]
    [InlineData("home", "")]
    [InlineData("Playground", "sfxSparkle")]
    public void AButtonSoundsByItsName(string name, string sound)
    {
        sounds.With<GlobalAudioManager>();
        var manager = sounds.Get<GlobalAudioManager>()!;
        var button = Scenes.Current.Root.Child("Canvas").With<Canvas>(canvas => canvas.IsOverlay = true).Child(name)
            .Sized(300, 300).Plain("#ffffff").OnTap(() => { });
        Engine.Game.Step();
        // It still rests, for which a tap by name would wait.
        Player.Tap(Player.PlaceOf(button));
        // The tap came too early to count, so neither sound may have been played; the result is
        // null only if both clips are.
        Assert.Null(manager._sfxUIConfirm2.CurrentAudioClip ?? manager._sfxSparkle.CurrentAudioClip);

        Player.Wait(0.2f);
        Player.Tap(button);
        var heard = new[] { manager._sfxUIConfirm2, manager._sfxSparkle }.Where(it => it.CurrentAudioClip != null);
        // No sound gives an empty text, and two at once would give both names, so a wrong extra
        // sound fails as well.
        Assert.Equal(sound, string.Join(" ", heard.Select(it => it.Name)));
    }
}
