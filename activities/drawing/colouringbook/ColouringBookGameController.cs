using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A book of pages to colour in. Each keeps its own drawing, so that choosing another one costs nothing. The next visit begins
/// with the page that lay there last.
/// </summary>
public sealed class ColouringBookGameController : DrawGameController
{
    const int Size = ZorlaCanvasController.PageSize;
    const string SHEET_KEY_SUFFIX = "ActiveSheet";
    const float SecondsToNextTry = 0.5f;

    readonly List<ColouringSheet> sheets = [];
    int currentSheet = -1;

    public required ColouringSheetsPanel SheetsPanel;
    public required BackgroundSelectButton ColouringSheetButton;
    public required ColouringBookBucketFill Bucket;

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is not GameTemplateColouringObject record)
            return;
        // Pages without paints of their own take these, also when the game begins with one of them.
        pallet.AssignColors(record.colours);
        AddSheet(record, 1, record.image, record.outlineImage, record.colours ?? []);
        for (var i = 0; i < record.OptionalImages.Count; i++)
            AddSheet(record, i + 2, record.OptionalImages[i], record.OptionalOutlines[i], record.OptionalColours[i]);
        if (sheets.Count == 0)
            return;

        SheetsPanel.Create(sheets);
        SheetsPanel.Chosen += SetupColouringSheet;
        ColouringSheetButton.Object.OnClick(OpenPicker);
        ColouringSheetButton.Object.SetActive(sheets.Count > 1);
        SetupColouringSheet(LoadActiveSheet());
        Initialized = true;
    }

    public override void StartGame()
    {
        if (!Initialized)
        {
            EndWithout("pages");
            return;
        }
        base.StartGame();
        if (sheets.Count > 1)
            OpenPicker();
    }

    /// <param name="number">Its drawing is kept by it: addresses change when pictures do.</param>
    void AddSheet(GameTemplateColouringObject record, int number, string image, string outline, IReadOnlyList<string> colours)
    {
        if (ContentPictures.Fetch(outline) is { Width: Size, Height: Size } lines)
            sheets.Add(new(outline, number == 1 ? record.Id : $"{record.Id} {number}", lines, image, colours));
        else
            Log.Warning($"The colouring book {record.Id} goes on without the page {outline}.");
    }

    void OpenPicker() => SheetsPanel.Open(sheets, currentSheet);

    public void SetupColouringSheet(int index)
    {
        if (index == currentSheet)
            return;
        var sheet = sheets[index];
        CanvasController.PageConfig = new(sheet.DrawingId, sheet.Outline);
        ColouringSheetButton.UpdatePreviewImage(new(sheet.Outline));
        if (sheet.Colours.Count > 0)
            pallet.AssignColors(sheet.Colours);
        currentSheet = index;
        SaveActiveSheet(sheet.File);
        SetInjectColouredTexture();
    }

    /// <summary>Gives the bucket the finished picture, which may still be on its way to the device.</summary>
    void SetInjectColouredTexture()
    {
        CancelDelay(nameof(SetInjectColouredTexture));
        Bucket.Regions = null;
        var address = sheets[currentSheet].Image;
        if (ContentPictures.Fetch(address) is not { } picture)
            Delay(SecondsToNextTry, SetInjectColouredTexture);
        else if (picture is { Width: Size, Height: Size })
            Bucket.Regions = new(picture, CanvasController.Lines);
        else
            Log.Warning($"The finished picture {address} is not as large as its page; the bucket cannot fill it.");
    }

    void SaveActiveSheet(string file) => Preferences.SetString(activityData!.Id + SHEET_KEY_SUFFIX, file);

    int LoadActiveSheet()
    {
        var file = Preferences.GetString(activityData!.Id + SHEET_KEY_SUFFIX);
        return Math.Max(0, sheets.FindIndex(sheet => sheet.File == file));
    }
}
