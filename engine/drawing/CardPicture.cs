using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture that lies on the graphics card and nowhere else. Only the game's own thread may touch it there: so it is never left
/// to the garbage collector, but freed here, once its owner is gone or it was not drawn for a while.
/// </summary>
sealed class CardPicture
{
    // Room for pictures that were drawn once and may be again, as when a child swipes on.
    const long IdleBytes = 20 << 20;

    // Counted in pictures of the screen: what the scene before has left goes soon.
    const int Round = 60;

    static readonly List<CardPicture> All = [];
    static int sceneBegan;

    readonly WeakReference<object> owner;
    int lastDrawn = Drawing.Pictures;

    CardPicture(object owner, SKImage image)
    {
        this.owner = new(owner);
        Image = image;
        All.Add(this);
    }

    public SKImage Image { get; }

    /// <summary>The same picture to paint with; goes with it.</summary>
    public SKShader? Shader { get; set; }

    public bool IsGone { get; private set; }

    /// <summary>
    /// Brings a copy of the picture to the card that a canvas draws on; null when that is none, or has no room.
    /// </summary>
    public static CardPicture? Make(object owner, SKImage picture) =>
        picture.ToTextureImage(Drawing.Card, mipmapped: false) is { } image ? new(owner, image) : null;

    public void NoteUse() => lastDrawn = Drawing.Pictures;

    /// <summary>To be called for each picture of the screen.</summary>
    public static void Tidy()
    {
        var now = Drawing.Pictures;
        if (now % Round != 0)
            return;
        All.Sort(LatestFirst);
        var room = IdleBytes;
        var freed = Free(it =>
        {
            if (now - it.lastDrawn > Round)
                room -= it.Image.Info.BytesSize64;
            return room < 0 || !it.owner.TryGetTarget(out _)
                || it.lastDrawn < sceneBegan && now - sceneBegan > Round;
        });
        // The card would keep their room for the next ones.
        if (freed > 0)
            Drawing.Card?.PurgeUnlockedResources(scratchResourcesOnly: true);
    }

    /// <summary>Another scene begins.</summary>
    public static void BeginScene() => sceneBegan = Drawing.Pictures;

    public static void FreeAll() => Free(_ => true);

    static int Free(Predicate<CardPicture> isDue) => All.RemoveAll(picture =>
    {
        if (!isDue(picture))
            return false;
        picture.IsGone = true;
        picture.Shader?.Dispose();
        picture.Image.Dispose();
        return true;
    });

    static readonly Comparison<CardPicture> LatestFirst = (one, other) => other.lastDrawn.CompareTo(one.lastDrawn);
}
