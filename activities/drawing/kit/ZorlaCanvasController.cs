using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// The paper that a child draws on. It comes back as it was left: each change is saved, and a long stroke also while it grows.
/// One pixel of the page is one unit of the canvas.
/// </summary>
public sealed class ZorlaCanvasController : Component
{
    /// <summary>Width and height of all pages that are coloured in.</summary>
    public const int PageSize = 1024;

    const string StickersOf = " stickers";

    const double SecondsBetweenSavesInAStroke = 1;

    readonly Texture page;
    PageConfig? config;
    bool isUnsaved;

    /// <summary>Places of stickers of this page lie on the disk.</summary>
    bool hasSavedStickers;

    double lastSave;

    public ZorlaCanvasController(int width = PageSize, int height = PageSize)
    {
        page = Texture.Paper(width, height);
        (Lines, Stickers) = (new byte[width * height], new byte[width * height]);
        UndoList = new(page, Stickers);
    }

    public required Image paper;

    /// <summary>
    /// How dark the lines of the page are, pixel by pixel from its upper left. Whoever paints leaves them as they are; only
    /// stickers cover them.
    /// </summary>
    public byte[] Lines { get; }

    /// <summary>255 where a sticker lies, in the same order: the magic bucket fills around them.</summary>
    public byte[] Stickers { get; }

    public UndoList UndoList { get; }

    /// <summary>There is a page to draw on.</summary>
    public bool Initialized => config != null;

    /// <summary>
    /// Called before the drawing is put away: whoever is about to paint, such as a sticker that lands, does it at once, also when the
    /// scene has ended.
    /// </summary>
    public List<Action> Settling { get; } = [];

    public static Signal clearCanvas = new();

    /// <summary>Setting it lays another page on the table, with the drawing that was left there.</summary>
    public PageConfig? PageConfig
    {
        get => config;
        set
        {
            SaveNow();
            config = value;
            if (value == null)
                return;
            FindLines();
            LayWhitePaper();
            if (Drawings.Load(value.UniqueId) is { } drawing)
            {
                // One that was made on smaller paper lies in the middle.
                page.Paint(canvas => drawing.DrawOn(canvas, (page.Width - drawing.Width) / 2,
                    (page.Height - drawing.Height) / 2));
                drawing.Destroy();
            }
            LoadStickers();
            UndoList.Forget();
        }
    }

    /// <summary>Whoever paints on it keeps a state in the <see cref="UndoList"/> before, and marks the change.</summary>
    public Texture Page => page;

    public void MarkChanged() => isUnsaved = true;

    public void Undo()
    {
        UndoList.Undo();
        MarkChanged();
    }

    public void Redo()
    {
        UndoList.Redo();
        MarkChanged();
    }

    /// <summary>White paper again, which can be taken back as long as the page lies there.</summary>
    public void ClearCanvas()
    {
        UndoList.Keep();
        LayWhitePaper();
        MarkChanged();
        clearCanvas.Raise();
    }

    protected override void OnCreate()
    {
        paper.Sprite = new(page);
        ColouringBookClearDialogue.ClearCanvas += ClearCanvas;
        Game.Quitting += SaveNow;
    }

    protected override void OnDestroy()
    {
        Game.Quitting -= SaveNow;
        SaveNow();
        page.Destroy();
    }

    protected override void OnPause(bool paused) => SaveNow();

    protected override void OnLateFrame()
    {
        if (isUnsaved && (!ZorlaScreenCameraController.IsDrawing || Game.Time - lastSave > SecondsBetweenSavesInAStroke))
            Save();
    }

    void FindLines()
    {
        if (config!.Outline.Exists())
            config.Outline.CopyOpacity(Lines);
        else
            Array.Clear(Lines);
    }

    void LayWhitePaper() => page.Paint(canvas =>
    {
        Array.Clear(Stickers);
        canvas.Clear(Colour.White);
        config!.Outline.OrNone()?.DrawOn(canvas, 0, 0);
    });

    void SaveNow()
    {
        Settling.ForEach(settle => settle());
        if (isUnsaved)
            Save();
    }

    void Save()
    {
        isUnsaved = false;
        lastSave = Game.Time;
        if (config == null)
            return;
        Drawings.Save(config.UniqueId, page);
        // White paper has no lines, and needs no bucket. Where the last sticker has gone, no hole may stay.
        var hasStickers = config.Outline != null && Stickers.AsSpan().Contains(byte.MaxValue);
        if (hasStickers || hasSavedStickers)
            SaveStickers();
        hasSavedStickers = hasStickers;
    }

    void SaveStickers()
    {
        var mask = Texture.Paper(page.Width, page.Height);
        mask.Paint(_ =>
        {
            for (var i = 0; i < Stickers.Length; i++)
                mask.Rows[4 * i] = Stickers[i];
        });
        Drawings.Save(config!.UniqueId + StickersOf, mask);
        mask.Destroy();
    }

    void LoadStickers()
    {
        hasSavedStickers = false;
        if (config!.Outline == null || Drawings.Load(config.UniqueId + StickersOf) is not { } saved)
            return;
        if (saved.Width == page.Width && saved.Height == page.Height)
            Array.ConvertAll(Regions.FromTop(saved), pixel => (byte)pixel).CopyTo(Stickers, 0);
        hasSavedStickers = true;
        saved.Destroy();
    }
}
