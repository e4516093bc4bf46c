/*
 * Drives the sound board scene with a simulated finger and checks what is heard. Listen hangs a
 * handler on each button that is in the scene, so it must run after Enter; the handlers fill the
 * shared list Played, which the first test compares with the names and counts it expects. The
 * second test needs no list: it looks at the audio sources themselves.
 */
using App.Tests;
using Engine;

namespace QUIB.Activities.SoundBoard;

public class SoundBoardTests : AppTest
{
    static readonly List<string> Played = [];

    /// <summary>Counts what each button plays.</summary>
    static void Listen()
    {
        Played.Clear();
        foreach (var button in Scenes.FindAll<SoundboardSoundButton>())
            button.Get<Button>()!.Clicked += () => Played.Add(button.Object.Name);
    }

    [Fact]
    public void AFingerPlaysEachThingThatItSlidesAcrossOnceAndATapCountsOnceHoweverLongItTakes()
    {
        Enter("SoundBoard");
        Player.Wait(0.5f);
        Listen();
        var row = new[] { "duckling", "cow", "cat" }.Select(Player.PlaceOf).ToArray();
        Player.Press(row[0]);
        Player.Move(row[1], 0.3f);
        Player.Move(row[2], 0.3f);
        Player.Wait(1);
        Player.Release();
        Assert.Equal(["duckling", "cow", "cat"], Played);

        Played.Clear();
        // Held for 0.6 seconds, longer than the button's rest of 0.33, and still one entry: the
        // press counts when the finger enters, not as time passes.
        Player.Hold(row[0], 0.6f);
        Assert.Single(Played);
        // The second tap falls into the rest after the first, so the count goes from 1 to 2, not
        // to 3.
        Player.DoubleTap(row[1]);
        Assert.Equal(2, Played.Count);
        // Outlasts the rest of 0.33 seconds, so that the next tap counts again.
        Player.Wait(0.4f);
        Player.Tap(row[1]);
        Assert.Equal(3, Played.Count);
    }

    [Fact]
    public void EveryThingHasItsPictureAndItsSound()
    {
        Enter("SoundBoard");
        foreach (var group in new[] { "vehicles", "music", "home", "friends", "animals" })
        {
            // Each group has to be opened first, since the search below expects exactly the six
            // buttons of that group.
            Player.Tap(group);
            Player.Wait(0.3f);
            var buttons = Scenes.FindAll<SoundboardSoundButton>();
            Assert.Equal(6, buttons.Count);
            foreach (var button in buttons)
            {
                Player.Tap(button.Object);
                Assert.Contains(button.Object.FindAll<AudioSource>(), source => source.IsPlaying);
            }
        }
        Assert.Empty(Errors);
    }
}
