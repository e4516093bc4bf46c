using Engine;

namespace QUIB.Framework;

public static class SceneSounds
{
    /// <summary>A source for a sound bank, as a child: <c>bank.music = it.Sound("jigsaw/music", loops: true)</c>.</summary>
    public static AudioSource Sound(this SceneObject it, string path, bool loops = false)
    {
        var name = path[(path.LastIndexOf('/') + 1)..];
        return it.Child(name).Add<AudioSource>(source => (source.Clip, source.Loop) = (Resources.Sound(path), loops));
    }
}
