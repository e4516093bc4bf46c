using Engine;

namespace QUIB.Activities.Shadow;

/// <summary>Pictures that cast shadows, and what is heard of them.</summary>
public sealed class ShadowItemPool
{
    public string poolLabel = "";

    public List<Sprite> itemList = [];

    /// <summary>Where a scene sets it, it runs beside the pictures. Of an activity the sounds may come later than that.</summary>
    public List<SoundClip?> itemAudio = [];

    /// <summary>Takes over all that another pool has; one without pictures adds nothing.</summary>
    public void Merge(ShadowItemPool? pool)
    {
        if (pool is not { itemList.Count: > 0 })
            return;
        itemList.AddRange(pool.itemList);
        itemAudio.AddRange(pool.itemAudio);
    }

    public void Clear()
    {
        itemList.Clear();
        itemAudio.Clear();
    }
}
