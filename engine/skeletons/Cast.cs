namespace Engine;

/// <summary>
/// The characters that ship with the app. Figures of one name share their pictures, and all figures of a kind their clips.
/// </summary>
static class Cast
{
    static readonly Dictionary<string, Rig> Rigs = [];
    static readonly Dictionary<string, WeakReference<SkeletonData>> Characters = [];

    /// <summary>
    /// Null, with one log line, when there is no such character. Scenes are built beside the game, so two may ask at once.
    /// </summary>
    public static SkeletonData? Find(string name)
    {
        lock (Characters)
        {
            try
            {
                return Known(name) ?? Load(name);
            }
            catch (Exception error)
            {
                Log.ErrorOnce($"The character \"{name}\" is damaged and counts as missing: {error.Message}");
                return null;
            }
        }
    }

    static SkeletonData? Known(string name) =>
        Characters.TryGetValue(name, out var known) && known.TryGetTarget(out var living) ? living : null;

    static SkeletonData? Load(string name)
    {
        if (Resources.FindFile($"cast/{name}.txt") is not { } description
            || Resources.FindFile($"cast/{name}.png") is not { } picture)
        {
            Log.ErrorOnce($"There is no character \"{name}\".");
            return null;
        }

        var text = File.ReadAllText(description);
        if (Textures.FromFile(picture)?.Ready is not { } atlas || FindRig(SkeletonData.RigOf(text)) is not { } rig)
            return null;
        var data = SkeletonData.Read(name, text, rig, atlas.ShaderFor);
        Characters[name] = new(data);
        return data;
    }

    static Rig? FindRig(string name)
    {
        if (Rigs.TryGetValue(name, out var rig))
            return rig;
        if (Resources.FindFile($"cast/{name}.rig") is { } file)
            return Rigs[name] = RigReader.Read((file, File.ReadAllText(file)));
        Log.ErrorOnce($"There is no rig \"{name}\".");
        return null;
    }
}
