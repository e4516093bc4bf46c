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

    /// <summary>Shows the lines of the page.</summary>
    public required Image outline;

    public UndoList UndoList { get; }

    /// <summary>There is a page to draw on.</summary>
    public bool Initialized => config != null;

    /// <summary>
    /// Called before the drawing is put away or changes as a whole: whoever is about to paint, such as a sticker that lands, does
    /// it at once, also when the scene has ended.
    /// </summary>
    public List<Action> Settling { get; } = [];

    public static event Action? clearCanvas;

    /// <summary>Setting it lays another page on the table, with the drawing that was left there.</summary>
    public PageConfig? PageConfig
    {
        get => config;
        set
        {
            SaveNow();
            config = value;
            page.Paint(canvas => canvas.Clear(Colour.White));
            if (value == null)
                return;
            if (Drawings.Load(value.UniqueId) is { } drawing)
            {
                page.Paint(canvas => drawing.DrawOn(canvas, 0, 0));
                drawing.Destroy();
            }
            UndoList.Forget();
            outline.Sprite = value.Outline.Exists() ? new(value.Outline) : null;
            outline.Enabled = outline.Sprite != null;
        }
    }

    /// <summary>The drawing without the lines. Whoever paints on it calls <see cref="Change"/>.</summary>
    public Texture Page => page;

    /// <summary>Changes the drawing in one step that can be taken back.</summary>
    public void Change(Action paint)
    {
        UndoList.Keep();
        paint();
        MarkChanged();
    }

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
        Change(() => page.Paint(canvas => canvas.Clear(Colour.White)));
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
        ColouringBookClearDialogue.ClearCanvas -= ClearCanvas;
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
