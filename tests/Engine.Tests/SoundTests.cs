/*
 * Checks playback from two sides: what a source reports as game steps go by, and what samples the
 * mixer hands to a device. Seconds moves the game, Hear pulls samples from the mixer as a device
 * would, and LoudnessAfter does both in turn, step by step. The constructor gives the tests one
 * source with a steady tone of a second. Later tests add more sources with Play, and use silent
 * spoken lines to measure how loud the other sounds remain.
 */
namespace Engine.Tests;

/// <summary>What sounds do, counted in steps, and what a device hears of it.</summary>
public class SoundTests : GameTest
{
    const int Rate = Mixer.Rate;

    readonly AudioSource source;

    public SoundTests()
    {
        // The builder is a lambda, and a lambda may not assign a readonly field, so the source
        // goes through a local.
        AudioSource made = null!;
        Load(root => made = root.Child("speaker").Add<AudioSource>());
        source = made;
        source.Clip = Tone(seconds: 1);
    }

    /// <summary>A steady half-loud signal, on which every jump in loudness shows.</summary>
    static SoundClip Tone(float seconds) =>
        new("tone", Rate, 1, Enumerable.Repeat((short)16384, (int)(seconds * Rate)).ToArray());

    static float[] Hear(float seconds)
    {
        // Two floats for each moment, left and right in turn, so the last element belongs to the
        // right side.
        var heard = new float[2 * (int)(seconds * Rate)];
        Mixer.Fill(heard);
        return heard;
    }

    [Fact]
    public void AfterItsEndAClipStaysThereUntilTheNextPlayOrStop()
    {
        source.Play();
        Assert.True(source.IsPlaying);
        Seconds(0.5f);
        Assert.Equal(0.5f, source.Position, 0.001f);
        Seconds(2);
        Assert.False(source.IsPlaying);
        // A clip that has run out stays at its end, at 1 second. Play then begins again at 0, and
        // Stop goes back to 0 even after the end.
        Assert.Equal(1, source.Position);

        source.Play();
        Assert.Equal(0, source.Position);
        Seconds(2);
        source.Stop();
        Assert.Equal(0, source.Position);
    }

    [Fact]
    public void PauseHoldsThePlaceAndPlayGoesOnFromIt()
    {
        source.Play();
        Seconds(0.25f);
        source.Pause();
        Seconds(3);
        Assert.False(source.IsPlaying);
        source.Play();
        Seconds(0.25f);
        // Two quarters of a second were played; the three seconds of pause do not count.
        Assert.Equal(0.5f, source.Position, 0.001f);
        Assert.True(source.IsPlaying);
    }

    [Fact]
    public void PitchAndVolumeZeroKeepASourcePlaying()
    {
        source.Play();
        (source.Pitch, source.Volume) = (0, 0);
        Seconds(3);
        Assert.True(source.IsPlaying);
        // At pitch 0 time stands still for the clip, so it cannot run out. At pitch 0.5 one second
        // then moves it by half a second.
        Assert.Equal(0, source.Position);
        source.Pitch = 0.5f;
        Seconds(1);
        Assert.Equal(0.5f, source.Position, 0.001f);
    }

    [Fact]
    public void ADelayedPlayCountsAsPlayingAndCanBeStopped()
    {
        source.PlayDelayed(1);
        Seconds(1);
        // The whole delay has passed and the clip is about to begin: it counts as playing, at
        // position 0.
        Assert.True(source.IsPlaying);
        Assert.Equal(0, source.Position);
        Seconds(0.5f);
        Assert.Equal(0.5f, source.Position, 0.001f);

        source.PlayDelayed(1);
        // Stop also calls off a start that is still to come; otherwise the clip would be playing
        // half a second after its delay.
        source.Stop();
        Seconds(1.5f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void ALoopGoesRoundWithoutAGap()
    {
        source.Loop = true;
        Hear(0.01f);
        source.Play();
        // 2.5 seconds of a one-second clip cross its end twice, and a gap there would show as a
        // sample below 0.5.
        Assert.All(Hear(2.5f), sample => Assert.Equal(0.5f, sample, 0.001f));
        // These steps cover the time already heard and do not add to it: 2.5 seconds leave the
        // loop at 0.5, while 5 would leave it at 0.
        Seconds(2.5f);
        Assert.Equal(0.5f, source.Position, 0.001f);
        Assert.True(source.IsPlaying);
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("volume")]
    [InlineData("position")]
    [InlineData("minimise")]
    public void NoChangeClicks(string change)
    {
        Hear(0.01f);
        source.Play();
        var heard = Hear(0.1f).ToList();
        switch (change)
        {
            case "stop": source.Stop(); break;
            case "volume": source.Volume = 0; break;
            case "position": source.Position = 0.7f; break;
            case "minimise": Game.Pause(true); break;
        }
        heard.AddRange(Hear(0.1f));

        // Two elements on is the next sample of the same side. With at most 0.01 between
        // neighbours, a fall from 0.5 to silence has to spread over at least 50 samples.
        var jumps = heard.Zip(heard.Skip(2), (now, next) => Math.Abs(next - now));
        Assert.InRange(jumps.Max(), 0, 0.01f);
        // After a change of position the tone is back at its level; the other three changes end in
        // silence.
        Assert.Equal(change == "position" ? 0.5f : 0, heard[^1], 0.001f);
    }

    [Fact]
    public void OneShotsSoundOverTheClipAndOverloadIsTurnedDown()
    {
        Hear(0.01f);
        var effect = Tone(0.5f);
        source.PlayOneShot(effect, 0.5f);
        // The tone's 0.5 at volume 0.5 gives 0.25.
        Assert.Equal(0.25f, Hear(0.1f)[^1], 0.001f);
        // A hundred more at 0.5 each would add up to about 50, yet what comes out has to stay
        // within 1.
        for (var i = 0; i < 100; i++)
            source.PlayOneShot(effect);
        Assert.All(Hear(0.1f), sample => Assert.InRange(sample, 0, 1));
        // Play was not called here: one-shots alone make a source count as playing, until the last
        // has ended.
        Assert.True(source.IsPlaying);
        Seconds(0.6f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void AClipOfAnotherRateSoundsAtItsOwnHeightOnTheSideItBelongsTo()
    {
        // 441 waves in 22050 samples, so 50 samples to a wave. Played at the mixer's rate without
        // conversion, the pitch would be wrong.
        var wave = Enumerable.Range(0, 22050).Select(i => (short)(16384 * MathF.Sin(i * MathF.Tau * 441 / 22050))).ToArray();
        source.Clip = new("wave", 22050, 1, wave);
        source.Pan = 1;
        Hear(0.01f);
        source.Play();
        var heard = Hear(0.5f);
        for (var i = 0; i < heard.Length; i += 2)
        {
            // Panned fully to the right, the left side has to be exactly silent. In the next line
            // i / 2 is the number of the moment, as i counts both sides.
            Assert.Equal(0, heard[i]);
            Assert.Equal(0.5f * MathF.Sin(i / 2 * MathF.Tau * 441 / Rate), heard[i + 1], 0.005f);
        }
    }

    /// <summary>Somebody says so many words, half a second each. Only others are measured, unless it is loud.</summary>
    static SoundClip Line(int words, bool isLoud = false) => new("line", Rate, 1,
        [.. Enumerable.Repeat((short)(isLoud ? 16384 : 0), words * Rate / 2)])
    {
        // Words holds the start of each word in milliseconds: three words give 0, 500 and 1000.
        IsVoice = true, Words = [.. Enumerable.Range(0, words).Select(word => 500 * word)],
    };

    /// <summary>
    /// Adds another source to the same object for each sound, so that several can play at once
    /// beside the shared one.
    /// </summary>
    AudioSource Play(SoundClip clip, bool isTune = false, bool loops = false)
    {
        var playing = source.Object.Add<AudioSource>(it => (it.Clip, it.IsTune, it.Loop) = (clip, isTune, loops));
        playing.Play();
        return playing;
    }

    /// <summary>How loud it is after some seconds, in which the game goes on beside the device.</summary>
    static float LoudnessAfter(float seconds)
    {
        var last = 0f;
        for (var step = 0; step < seconds * 60; step++)
        {
            Game.Step();
            // Takes from the mixer just as much as the step lasted, so that neither side runs
            // ahead of the other.
            last = Hear(Game.StepSeconds)[^1];
        }
        return last;
    }

    [Fact]
    public void OfAllTunesTheNewestIsHeardUntilTheyEnd()
    {
        Hear(0.01f);
        Play(Tone(60), isTune: true);
        // The radio is silent, so whatever is heard comes from the first tune.
        var radio = source.Object.Add<AudioSource>(it => (it.Clip, it.IsTune) = (new("radio", Rate, 1, new short[60 * Rate]), true));
        radio.PlayDelayed(1);
        Assert.Equal(0.5f, LoudnessAfter(0.9f), 0.001f);
        // By now 1.9 seconds have passed. The radio began after 1, and the older tune has faded
        // out completely, though it is not stopped: it comes back once the radio ends.
        Assert.Equal(0, LoudnessAfter(1));
        radio.Stop();
        Assert.Equal(0.5f, LoudnessAfter(2.5f), 0.001f);
        Mixer.EndTunes();
        // EndTunes fades instead of cutting: a tenth of a second later the tune is lower but still
        // there.
        Assert.InRange(LoudnessAfter(0.1f), 0.2f, 0.49f);
        Assert.Equal(0, LoudnessAfter(1));
    }

    [Fact]
    public void TheTuneMakesRoomForASentenceButNotForAWord()
    {
        Hear(0.01f);
        Play(Tone(60), isTune: true);
        Play(Line(words: 1));
        Assert.Equal(0.5f, LoudnessAfter(0.4f), 0.001f);
        Play(Line(words: 4));
        Assert.InRange(LoudnessAfter(1), 0.1f, 0.3f);
        // It does not come up between two sentences.
        Assert.InRange(LoudnessAfter(2.5f), 0.1f, 0.3f);
    }

    [Fact]
    public void WhoBeginsLastIsHeardAlsoAfterADelayOrAPause()
    {
        Hear(0.01f);
        source.Object.Add<AudioSource>(it => it.Clip = Line(words: 12)).PlayDelayed(0.5f);
        source.Clip = Line(words: 12, isLoud: true);
        // Both long lines begin after half a second, later than the short one that starts at once.
        // Of the two, the one asked for last is heard.
        source.PlayDelayed(0.5f);
        Play(Line(words: 4));
        Assert.Equal(0.5f, LoudnessAfter(1), 0.001f);
        source.Pause();
        Play(Line(words: 4));
        LoudnessAfter(0.5f);
        // Going on after a pause counts as a new beginning, so the loud line takes over from the
        // one started meanwhile.
        source.Play();
        Assert.Equal(0.5f, LoudnessAfter(0.5f), 0.001f);
        Play(Line(words: 4));
        Assert.Equal(0, LoudnessAfter(0.5f));
        source.Pause();
        source.Play();
        Assert.Equal(0.5f, LoudnessAfter(0.5f), 0.001f);
    }

    [Fact]
    public void WhileSomebodySpeaksLoopsAndLaughsAreSofter()
    {
        Hear(0.01f);
        var motor = Play(Tone(1), loops: true);
        Play(Line(words: 4));
        Assert.InRange(LoudnessAfter(1), 0.1f, 0.3f);
        motor.Stop();
        // A voice without Words. It is softened under a spoken line as the motor is.
        SoundClip laugh = new("laugh", Rate, 1, [.. Enumerable.Repeat((short)16384, Rate)]) { IsVoice = true };
        var early = Play(laugh);
        Assert.InRange(LoudnessAfter(0.4f), 0.1f, 0.2f);
        early.Stop();
        // The last word dies away.
        LoudnessAfter(0.45f);
        // The line is 1 + 0.4 + 0.45 = 1.85 seconds old. Its last word began at 1.5 and the clip
        // lasts until 2, so others come back to full level before the clip has ended.
        Play(laugh);
        Assert.Equal(0.5f, LoudnessAfter(0.1f), 0.001f);
    }

    [Fact]
    public void AnEffectAnswersAtFullLoudnessAndThenMakesRoom()
    {
        Hear(0.01f);
        Play(Line(words: 4));
        Play(Tone(2));
        // A short effect is not held down at its beginning. At 0.2 seconds it is still at full
        // level, and at 0.8 it has given way to the speaker.
        Assert.Equal(0.5f, LoudnessAfter(0.2f), 0.001f);
        Assert.InRange(LoudnessAfter(0.6f), 0.1f, 0.3f);
    }

    [Fact]
    public void QuickFingersHearTheSameWordsOnceToTheirEnd()
    {
        Hear(0.01f);
        SoundClip name = new("name", Rate, 1, [.. Enumerable.Repeat((short)16384, Rate)]) { IsVoice = true, Words = [0, 500] };
        Play(name);
        LoudnessAfter(0.5f);
        Play(name);
        // At 0.9 seconds one voice is heard, not two on top of each other, which would give 1.
        Assert.Equal(0.5f, LoudnessAfter(0.4f), 0.001f);
        // At 1.2 seconds all is silent, so the second Play did not start the words again; they
        // would have lasted until 1.5.
        Assert.Equal(0, LoudnessAfter(0.3f));
    }

    [Fact]
    public void ALoopThatFollowsAHandOutlastsShortPauses()
    {
        var scrubbing = Play(Tone(2), loops: true);
        Seconds(0.5f);
        scrubbing.StopSoftly();
        Seconds(0.3f);
        Assert.False(scrubbing.IsPlaying);
        scrubbing.Play();
        // The place runs on through the soft stop: 0.5 seconds before it and 0.3 after. After a
        // full second of rest, Play begins at 0 instead.
        Assert.Equal(0.8f, scrubbing.Position, 0.01f);
        scrubbing.StopSoftly();
        Seconds(1);
        scrubbing.Play();
        Assert.Equal(0, scrubbing.Position);
    }

    [Fact]
    public void NothingIsHeardAgainAfterAStandstill()
    {
        Hear(0.01f);
        source.Play();
        Hear(0.6f);
        Game.Step();
        // The device took 0.6 seconds while the game made a single step. The position follows what
        // was heard, not the length of that step.
        Assert.Equal(0.6f, source.Position, 0.05f);
    }

    [Fact]
    public void ADamagedFileCountsAsMissing()
    {
        var sound = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "sounds", "endless.ogg"));
        // Its first text says that it is longer than any file.
        var comments = sound.AsSpan().IndexOf("\x03vorbis"u8) + 7;
        // Four bytes of length and six of text take the place of ten, so nothing behind them
        // moves.
        byte[] endlessText = [.. sound[..comments], 0xff, 0xff, 0xff, 0x7f, .. "WORDS="u8, .. sound[(comments + 10)..]];
        foreach (var damaged in new[] { "OggS, or so it says"u8.ToArray(), endlessText })
        {
            var file = Path.GetTempFileName();
            File.WriteAllBytes(file, damaged);
            Assert.Null(SoundClip.FromFile(file));
            File.Delete(file);
        }
        Assert.Equal(2, Errors.Count);
    }

    /// <summary>Their pages are whole, but the decoder would go round for ever in the one, and fall over the other.</summary>
    [Fact]
    public void WhateverADamagedSoundDoesOnlyThatOneIsMissing()
    {
        using var hasEnded = new ManualResetEventSlim();
        Hear(0.01f);
        // Both calls return a clip, unlike for the files above: this damage comes to light later
        // and is told through the callback.
        SoundClip?[] clips = [SoundClip.FromFile(File("endless")), SoundClip.FromFile(File("fatal"), damaged: hasEnded.Set)];
        // The time limit turns a decoder that hangs into a failed test instead of one without an
        // end.
        Assert.True(hasEnded.Wait(TimeSpan.FromSeconds(30)));
        Assert.Single(Errors);
        Assert.All(clips, Assert.NotNull);

        static string File(string name) => Path.Combine(AppContext.BaseDirectory, "sounds", name + ".ogg");
    }
}
