/*
 * Writes on a label, at each progress report of the data manager, either that loading goes on or
 * how many items are downloaded.
 */
using Engine;
using KVT.VornPlatform.Bridge;
using KVT.VornPlatform.Core;

namespace QUIB.Framework;

/// <summary>Shows testers how far the pictures of the galleries have come.</summary>
public sealed class DownloadingCountText : Component
{
    public required Text LoadingLabel;

    static IDataManager Catalogue => AppController.Instance!.DataManager;

    protected override void OnCreate() => Catalogue.PreloadingApp += Show;

    protected override void OnDestroy() => Catalogue.PreloadingApp -= Show;

    /// <summary>
    /// At a progress of 0.99 it still says "Loading"; from 1 on, the count is read afresh with each
    /// report.
    /// </summary>
    void Show(object? sender, PreloadingAppEventArgs load) => LoadingLabel.Content = load.ProgressPercent < 1
        ? "Loading"
        : $"Installing: {AppController.Instance!.StorageController.StorageControllerCore.EverythingDownloaded.Count}";
}
