using System.Diagnostics;

namespace KVT.VornPlatform.Core.Tests;

public sealed class KilledProcessTests : IDisposable
{
    const int Kills = 12;

    readonly string folder = Directory.CreateTempSubdirectory("zorla-").FullName;
    readonly FileServer server = new();

    public void Dispose()
    {
        server.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void NothingIsHalfThereAfterAKill()
    {
        string[] pictures = [.. Enumerable.Range(0, 6).Select(number => $"activity/1/{number}.png")];
        foreach (string picture in pictures)
            server[picture] = new string(picture[^5], 1_000_000);

        int interrupted = 0;
        for (int kill = 0; kill < Kills; kill++)
        {
            StartAndKill([folder, .. pictures.Select(picture => server.Url + picture)], afterMilliseconds: 20 + 17 * kill);
            interrupted += Files("*" + NewFile.UnfinishedSuffix).Length;

            var nextRun = new TestPlatform(folder);

            Assert.Empty(Directory.GetFiles(
                nextRun.Device.GetPersistantDataPath(), "*" + NewFile.UnfinishedSuffix, SearchOption.AllDirectories));
            Assert.Empty(Files("*.damaged"));
            var preferences = nextRun.Hub.PlayerPrefsManager;
            Assert.Equal(preferences.GetInt("left"), preferences.GetInt("right"));
            if (nextRun.Hub.StorageControllerCore.GetLocalJson("all") is { } text)
                Assert.Equal(new string(text[0], RestlessProgram.TextLength), text);
            Assert.All(Files("*.png"),
                file => Assert.Equal(server.Files["activity/1/" + Path.GetFileName(file)], File.ReadAllBytes(file)));
        }
        Assert.True(interrupted > 0, "No kill came in the middle of a file.");
    }

    string[] Files(string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);

    static void StartAndKill(string[] arguments, int afterMilliseconds)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", [typeof(RestlessProgram).Assembly.Location, .. arguments])
        {
            RedirectStandardOutput = true,
        })!;
        while (program.StandardOutput.ReadLine() is not (RestlessProgram.HasBegun or null))
        {
        }
        Thread.Sleep(afterMilliseconds);
        Assert.False(program.HasExited);
        program.Kill();
        program.WaitForExit();
    }
}
