using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>Lets the child choose one of the pages.</summary>
public sealed class ColouringSheetsPanel : Component
{
    const float SecondsToSeeTheChoice = 0.45f;
    const float SecondsBetweenHops = 0.15f;
    const float LargestScale = 1.5f;

    readonly List<ColouringSheetItem> items = [];
    readonly EverRarer reminder = new();
    int current;
    bool canTap;

    public required Blueprint SheetItemBlueprint;
    public required Grid Rows;

    /// <summary>The page of that number was chosen, maybe the one that lies there.</summary>
    public event Action<int>? Chosen;

    public static Signal opened = new();

    /// <summary>The child has not chosen yet and may need to hear again what to do.</summary>
    public static Signal waited = new();

    public void Create(IReadOnlyList<ColouringSheet> sheets)
    {
        // As large as the screen allows.
        var rows = (sheets.Count + Rows.Columns - 1) / Rows.Columns;
        var height = rows * (Rows.Cell.Y + Rows.Spacing.Y) + Rows.Spacing.Y;
        Rows.Object.Scaled(MathF.Min(LargestScale, Screen.Height / height));
        for (var i = 0; i < sheets.Count; i++)
        {
            items.Add(SheetItemBlueprint.CopyTo<ColouringSheetItem>(Rows.Object, item =>
            {
                item.Index = i;
                item.SheetIcon.Sprite = new(sheets[i].Outline);
            }));
        }
    }

    public void Open(IReadOnlyList<ColouringSheet> sheets, int current)
    {
        foreach (var item in items)
            item.Refresh(sheets[item.Index].DrawingId, item.Index == current);
        this.current = current;
        canTap = true;
        Object.SetActive(true);
        opened.Raise();
    }

    /// <summary>Whoever taps beside the pages goes on with the one that lies there.</summary>
    public void KeepPage()
    {
        if (current >= 0)
            Choose(items[current]);
        else
            ShowPages();
    }

    /// <summary>Shows a child who waits that the pages can be touched: they hop one after another.</summary>
    public void ShowPages()
    {
        for (var i = 0; i < items.Count; i++)
        {
            var page = items[i].Object;
            Delay(i * SecondsBetweenHops, () => PressAnimation.SquashAndStretch(page));
        }
        if (reminder.Comes())
            waited.Raise();
    }

    protected override void OnEnable() => ColouringSheetItem.OnSheetSelected += Choose;

    protected override void OnDisable() => ColouringSheetItem.OnSheetSelected -= Choose;

    void Choose(ColouringSheetItem chosen)
    {
        if (!canTap)
            return;
        canTap = false;
        foreach (var item in items)
            item.Outline.SetActive(item == chosen);
        Delay(SecondsToSeeTheChoice, () => Close(chosen.Index));
    }

    void Close(int chosen)
    {
        Object.SetActive(false);
        Chosen.Raise(chosen);
    }
}
