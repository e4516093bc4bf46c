using Engine;

namespace QUIB.Framework;

/// <summary>Lets the tracks of a sequence act on another object.</summary>
public sealed class TImeLineRebinder : Component
{
    public required SequencePlayer director;

    /// <summary>For <see cref="RebindIndexes"/>, in rising order: 0 is the second track.</summary>
    public List<int> trackIndexs = [];

    /// <summary>Rebinds every track that moves an animator.</summary>
    public void RebindToNewObject(SceneObject obj)
    {
        foreach (var track in director.Tracks)
        {
            if (track.TargetType == typeof(Animator))
                track.Target = obj;
        }
    }

    public void RebindIndexes(SceneObject obj)
    {
        var next = 0;
        for (var i = 0; i < director.Tracks.Count && next < trackIndexs.Count; i++)
        {
            if (i != trackIndexs[next] + 1)
                continue;
            director.Tracks[i].Target = obj;
            next++;
        }
    }
}
