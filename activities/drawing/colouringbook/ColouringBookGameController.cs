using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Engine;
using KVT.VornPlatform.Bridge;
using QUIB.Framework;

namespace QUIB.Activities.Drawing;

/// <summary>
/// A book of pages to colour in. Each keeps its own drawing, so that choosing another one costs nothing. The next visit begins
/// with the page that lay there last.
/// </summary>
public sealed partial class ColouringBookGameController : DrawGameController
{
    const int Size = ZorlaCanvasController.PageSize;
    const int ThumbnailSize = 512;
    const string SHEET_KEY_SUFFIX = "ActiveSheet";
    const float SecondsToNextTry = 0.5f;

    readonly List<ColouringSheet> sheets = [];
    int currentSheet = -1;
    bool isColoured;

    public required ColouringSheetsPanel SheetsPanel;
    public required BackgroundSelectButton ColouringSheetButton;
    public required ColouringBookBucketFill Bucket;

    /// <summary>No place of the page is white any more.</summary>
    public static Signal PageColoured = new();

    protected override void StartListening()
    {
        base.StartListening();
        ColouringBookBucketFill.DoneBucketFill += LookAtPage;
        ZorlaScreenCameraController.brushEnded += LookAfterStroke;
    }

    public override void LoadGame()
    {
        base.LoadGame();
        if (activityData is not GameTemplateColouringObject record)
            return;
        // Pages without paints of their own take these, also when the game begins with one of them.
        pallet.AssignColors(record.colours);
        var (images, outlines) = (record.OptionalImages, record.OptionalOutlines);
        // One after the other they would keep a child waiting.
        List<Task<ColouringSheet?>> pages = [Make(record.image, record.outlineImage, record.colours ?? [])];
        for (var i = 0; i < images.Count; i++)
            pages.Add(Make(images[i], outlines[i], record.OptionalColours[i]));
        sheets.AddRange(pages.Select(page => page.Result).OfType<ColouringSheet>());
        if (sheets.Count == 0)
            return;

        SheetsPanel.Create(sheets);
        SheetsPanel.Chosen += SetupColouringSheet;
        ColouringSheetButton.Object.OnClick(OpenPicker);
        ColouringSheetButton.Object.SetActive(sheets.Count > 1);
        if (LoadActiveSheet() is { } sheet)
            SetupColouringSheet(sheet);
        Initialized = true;

        Task<ColouringSheet?> Make(string image, string outline, List<string> colours)
        {
            var lines = ContentPictures.Fetch(outline);
            return Task.Run(() => MakeSheet(record, image, outline, colours, lines));
        }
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

    static ColouringSheet? MakeSheet(GameTemplateColouringObject record, string image, string outline, List<string> colours,
        Texture? lines)
    {
        if (lines is not { Width: Size, Height: Size })
        {
            Log.Warning($"The colouring book {record.Id} goes on without the page {outline}.");
            lines?.Destroy();
            return null;
        }
        var side = record.ApplicationCore.Utils.IsDeviceLowEnd() ? ThumbnailSize / 2 : ThumbnailSize;
        var sheet = new ColouringSheet(outline, $"{record.Id} {MarkOf(lines)}", ResizeTexture(lines, side, side), image, colours);
        lines.Destroy();
        return sheet;
    }

    public static Texture ResizeTexture(Texture source, int width, int height) => source.Shrink(width, height);

    /// <summary>
    /// A drawing is known by the lines below it. When these change, a new one begins and the old file stays: two pictures in one
    /// would be a mess.
    /// </summary>
    static string MarkOf(Texture lines) => Convert.ToHexStringLower(SHA256.HashData(lines.Pixels))[..16];

    void OpenPicker() => SheetsPanel.Open(sheets, currentSheet);

    public void SetupColouringSheet(int index)
    {
        if (index == currentSheet)
            return;
        var sheet = sheets[index];
        if (ContentPictures.Fetch(sheet.File) is not { } lines)
        {
            Log.Warning($"The page {sheet.File} is not there any more; the one on the table stays.");
            return;
        }
        var before = CanvasController.PageConfig?.Outline;
        CanvasController.PageConfig = new(sheet.DrawingId, lines);
        before?.Destroy();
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
        {
            Bucket.Regions = new(picture, CanvasController.Lines);
            isColoured = SeesColourEverywhere;
            picture.Destroy();
        }
        else
            Log.Warning($"The finished picture {address} is not as large as its page; the bucket cannot fill it.");
    }

    void LookAfterStroke(LineConfig line) => LookAtPage();

    void LookAtPage()
    {
        var was = isColoured;
        isColoured = SeesColourEverywhere;
        if (isColoured && !was)
            PageColoured.Raise();
    }

    bool SeesColourEverywhere =>
        Bucket.Regions?.AreColoured(MemoryMarshal.Cast<byte, uint>(CanvasController.Page.Rows)) == true;

    void SaveActiveSheet(string file) => Preferences.SetString(activityData!.Id + SHEET_KEY_SUFFIX, file);

    /// <summary>Null when the page from last time is not there any more: the child chooses another one.</summary>
    int? LoadActiveSheet()
    {
        var file = Preferences.GetString(activityData!.Id + SHEET_KEY_SUFFIX);
        if (file == "" || sheets.Count == 1)
            return 0;
        return sheets.FindIndex(sheet => sheet.File == file) is var index and >= 0 ? index : null;
    }
}
