using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>Puts photos into the user's picture folder, numbered, and never over one that is there.</summary>
public static class PhotoAlbum
{
    const int MostSecondsToFinish = 5;

    static Task<bool> saving = Task.FromResult(true);

    static PhotoAlbum() =>
        AppDomain.CurrentDomain.ProcessExit += (_, _) => saving.Wait(TimeSpan.FromSeconds(MostSecondsToFinish));

    /// <summary>Saves it beside the game, as a whole or not at all, and tells whether it could be.</summary>
    /// <param name="album">The folder in the picture folder.</param>
    public static Task<bool> Save(Texture photo, string album, string name)
    {
        var copy = photo.Share();
        var folder = Path.Combine(AppFolders.Pictures, album);
        // One after the other, so that each finds its own number.
        saving = saving.ContinueWith(_ => TryWrite(copy, folder, name), TaskScheduler.Default);
        if (!Game.IsRealTime)
            saving.Wait();
        return saving;
    }

    static bool TryWrite(Texture photo, string folder, string name)
    {
        try
        {
            var png = photo.ToPng();
            NewFile.Write(FindFreeName(folder, name), png);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The photo could not be saved in {folder}: {error.Message}");
            return false;
        }
        finally
        {
            photo.Destroy();
        }
    }

    static string FindFreeName(string folder, string name)
    {
        for (var number = 1; ; number++)
        {
            var file = Path.Combine(folder, $"{name} {number}.png");
            if (!Path.Exists(file))
                return file;
        }
    }
}
