/*
 * Shows the size of the activity directory in megabytes on the Text of its own object. The figure
 * is measured anew whenever the component is enabled and whenever the storage core reports deleted
 * data; in between it stays as it was.
 */
using System.Globalization;
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Says how much room all downloads take.</summary>
public sealed class StorageDisplay : Component
{
    /// <summary>
    /// Divided by twice, it turns bytes into megabytes: 12,950,000 bytes give about 12.3501, which
    /// Describe rounds to "12.35 MB".
    /// </summary>
    const int BytesPerUnit = 1024;

    /// <summary>The words shown last.</summary>
    public string size { get; private set; } = "";

    public Text? text;

    static IStorageControllerCore Storage => AppController.Instance!.StorageController.StorageControllerCore;

    protected override void OnEnable() => UpdateDisplay();

    protected override void OnStart() => Storage.PersistentDataDeleted += UpdateDisplay;

    protected override void OnDestroy() => Storage.PersistentDataDeleted -= UpdateDisplay;

    public void UpdateDisplay()
    {
        text ??= Get<Text>()!;
        text.Content = size = Describe(Storage.GetActivityDirectoryFileSize());
    }

    /// <summary>As in "12.35 MB".</summary>
    public static string Describe(float bytes) =>
        (MathF.Round(bytes / BytesPerUnit / BytesPerUnit * 100) / 100).ToString(CultureInfo.InvariantCulture) + " MB";
}
