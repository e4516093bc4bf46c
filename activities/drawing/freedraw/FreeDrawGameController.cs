using Engine;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>White paper, the same one in all activities, and the stickers of the activity.</summary>
public sealed class FreeDrawGameController : DrawGameController
{
    const string PageId = "freedraw";

    static readonly string[] Colours =
        ["#78b74c", "#5fc3e3", "#f3a8c7", "#fff061", "#e8534c", "#f7953a", "#9b7fd4", "#a9713f", "#3a2b33"];

    /// <summary>Holds the stickers.</summary>
    public required SceneObject stickerDrawerRect;

    public override void LoadGame()
    {
        base.LoadGame();
        CanvasController.PageConfig = new(PageId, Outline: null);
        pallet.AssignColors(Colours);
        LoadAllStickers();
        Initialized = true;
    }

    /// <summary>An activity without any of its own on this device keeps those of the scene.</summary>
    void LoadAllStickers()
    {
        if (activityData is not GameTemplatePaintWithZorlaObject record || record.GetUrl("sticker_1") == "")
            return;
        var stickers = new List<Blueprint>();
        foreach (var address in record.Stickers)
        {
            if (ContentPictures.Fetch(address) is { } picture)
                stickers.Add(DrawingTable.Stamp(Sticker.Find(address), picture));
        }
        if (stickers.Count == 0)
            return;
        foreach (var sticker in stickerDrawerRect.Children.ToArray())
            sticker.Destroy();
        foreach (var sticker in stickers)
            sticker.CopyTo(stickerDrawerRect);
    }
}
