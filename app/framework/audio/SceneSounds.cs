using Engine;

namespace QUIB.Framework;

public static class SceneSounds
{
    /// <summary>A source of a sound bank, as a child of that name: <c>bank.music = it.Sound("jigsaw/music", loops: true)</c>.</summary>
    public static AudioSource Sound(this SceneObject it, string path, bool loops = false) =>
        it.Child(path[(path.LastIndexOf('/') + 1)..]).Add<AudioSource>(source => (source.Clip, source.Loop) = (Resources.Sound(path), loops));
}
