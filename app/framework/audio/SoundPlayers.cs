using Engine;

namespace QUIB.Framework;

public static class SoundPlayers
{
    static readonly Blueprint Loop = new("Loop", it => it
        .With<AudioSource>(source => source.Loop = true)
        .With<AudioSourceWrapper>());

    /// <summary>Adds a player for each kind of sound asset. They have to live as long as assets are played.</summary>
    public static void AddTo(SceneObject it)
    {
        it.Child("Music").With<AudioSource>(source => source.IsTune = true).With<AudioSourceWrapper>()
            .With<MusicPlayer>(player => player._MusicAudioWrapper = player.Get<AudioSourceWrapper>());
        it.Child("Effects").With<AudioSource>().With<AudioSourceWrapper>()
            .With<SFXPlayer>(player =>
                (player._singlePlayAudioSource, player._loopingPlayAudioSource) = (player.Get<AudioSourceWrapper>(), Loop));
        it.Child("Voices").With<AudioSource>()
            .With<VoiceOverPlayer>(player => player._voiceOverPlayer = player.Get<AudioSource>());
    }
}
