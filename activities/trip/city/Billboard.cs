using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Motorhome.City;

public enum BillboardType { Square, Vertical, Horizontal }

/// <summary>An advert: pictures that follow each other, for billboards of one shape.</summary>
/// <param name="Interval">Seconds for each picture.</param>
public sealed record BillboardData(BillboardType Type, IReadOnlyList<Sprite> Sprites, float Interval);

/// <summary>A billboard. Each tap gives it another advert.</summary>
public sealed class Billboard : TapInteraction
{
    Routine? cycle;

    public required BillboardType Type;
    public required Image Picture;

    public static Signal Changed = new();

    /// <summary>Somebody wants to see another advert.</summary>
    public event Action<Billboard>? Tapped;

    public BillboardData? Data { get; private set; }

    public void SetData(BillboardData? data)
    {
        Data = data;
        cycle?.Stop();
        if (data != null)
            cycle = Run(Cycle(data));
    }

    protected override void Register()
    {
        base.Register();
        OnTap += Change;
    }

    void Change()
    {
        Tapped.Raise(this);
        Changed.Raise();
    }

    IEnumerator<Wait> Cycle(BillboardData data)
    {
        for (var i = 0; ; i = (i + 1) % data.Sprites.Count)
        {
            Picture.Sprite = data.Sprites[i];
            yield return Wait.Seconds(data.Interval);
        }
    }
}
