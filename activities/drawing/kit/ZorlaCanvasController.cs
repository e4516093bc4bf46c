using Engine;

namespace QUIB.Activities.Drawing;

/// <summary>
/// The paper that a child draws on. It comes back as it was left: each change is saved, and a long stroke also while it grows.
/// </summary>
public sealed class ZorlaCanvasController : Component
{
    /// <summary>One pixel of the page is one unit of the canvas.</summary>
    public const int PageSize = 1024;

    const double SecondsBetweenSavesInAStroke = 1;

    readonly Texture page = Texture.Paper(PageSize, PageSize);
    PageConfig? config;
    bool isUnsaved;
    double lastSave;

    public ZorlaCanvasController() => UndoList = new(page);

    public required Image paper;

    /// <summary>
    /// How dark the lines of the page are, pixel by pixel from its upper left. Whoever paints leaves them as they are; only
    /// stickers cover them.
    /// </summary>
    public byte[] Lines { get; } = new byte[PageSize * PageSize];

    public UndoList UndoList { get; }

    /// <summary>There is a page to draw on.</summary>
    public bool Initialized => config != null;

    /// <summary>
    /// Called before the drawing is put away or changes as a whole: whoever is about to paint, such as a sticker that lands, does
    /// it at once, also when the scene has ended.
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
                page.Paint(canvas => drawing.DrawOn(canvas, 0, 0));
                drawing.Destroy();
            }
            UndoList.Forget();
        }
    }

    /// <summary>Whoever paints on it keeps a state in the <see cref="UndoList"/> before, and marks the change.</summary>
    public Texture Page => page;

    public void MarkChanged() => isUnsaved = true;

    public void Undo()
    {
        Settle();
        UndoList.Undo();
        MarkChanged();
    }

    /// <summary>White paper again, which can be taken back as long as the page lies there.</summary>
    public void ClearCanvas()
    {
        Settle();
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
            Regions.FromTop(config.Outline).Select(pixel => (byte)(pixel >> 24)).ToArray().CopyTo(Lines);
        else
            Array.Clear(Lines);
    }

    void LayWhitePaper() => page.Paint(canvas =>
    {
        canvas.Clear(Colour.White);
        config!.Outline.OrNone()?.DrawOn(canvas, 0, 0);
    });

    void SaveNow()
    {
        Settle();
        if (isUnsaved)
            Save();
    }

    void Settle() => Settling.ForEach(settle => settle());

    void Save()
    {
        isUnsaved = false;
        lastSave = Game.Time;
        if (config != null)
            Drawings.Save(config.UniqueId, page);
    }
}
