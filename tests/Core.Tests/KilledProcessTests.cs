/*
 * Checks that a process killed while writing leaves no half-written file where the next start
 * would use it. RestlessProgram runs in a process of its own on a shared folder and is killed once
 * a file of the wanted kind is being written. A new TestPlatform then opens the same folder, and
 * preferences, catalogue text and pictures are each checked for being whole.
 */
using System.Diagnostics;

namespace KVT.VornPlatform.Core.Tests;

public sealed class KilledProcessTests : IDisposable
{
    static readonly string[] kinds = ["preferences.json", "all.txt", "*.png"];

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
        // The fifth character from the end is the picture's digit, so 3.png is a million times '3'
        // and a short or mixed file shows at once.
        foreach (string picture in pictures)
            server[picture] = new string(picture[^5], 1_000_000);

        int interrupted = 0;
        foreach (string kind in (string[])[.. kinds, .. kinds])
        {
            StartAndKill(during: kind, [folder, .. pictures.Select(picture => server.Url + picture)]);
            // This is counted before the next start, which clears unfinished files from the
            // content folder.
            interrupted += Files("*" + NewFile.UnfinishedSuffix).Length;

            var nextRun = new TestPlatform(folder);

            string content = nextRun.Device.GetPersistantDataPath();
            Assert.DoesNotContain(Files("*" + NewFile.UnfinishedSuffix), file => file.StartsWith(content));
            Assert.Empty(Files("*.damaged"));
            var preferences = nextRun.Hub.PlayerPrefsManager;
            // Unequal numbers would mean that only part of a change was saved.
            Assert.Equal(preferences.GetInt("left"), preferences.GetInt("right"));
            // The text repeats one character, so its first character and the length tell what the
            // whole must be. No text at all is allowed, as the kill may come before the first one
            // is complete.
            if (nextRun.Hub.StorageControllerCore.GetLocalJson("all") is { } text)
                Assert.Equal(new string(text[0], RestlessProgram.TextLength), text);
            Assert.All(Files("*.png"),
                file => Assert.Equal(server.Files["activity/1/" + Path.GetFileName(file)], File.ReadAllBytes(file)));
        }
        // If each file was finished before its kill, the checks above would have proved nothing.
        Assert.True(interrupted > 0, "No kill came in the middle of a file.");
    }

    string[] Files(string pattern) => Directory.GetFiles(folder, pattern, SearchOption.AllDirectories);

    /// <summary>Kills the program as soon as a file of that kind is seen growing, though it may have ended by then.</summary>
    void StartAndKill(string during, string[] arguments)
    {
        // A file left from the round before would end the wait below before the new process has
        // written anything.
        Array.ForEach(Files("*" + NewFile.UnfinishedSuffix), File.Delete);
        using var program = Process.Start("dotnet", [typeof(RestlessProgram).Assembly.Location, .. arguments]);
        try
        {
            Assert.True(SpinWait.SpinUntil(() => Files(during + NewFile.UnfinishedSuffix).Length > 0, TimeSpan.FromSeconds(120)));
        }
        finally
        {
            // It would go on for ever.
            program.Kill();
            // Kill does not wait for the process to end, and until then it could still change the
            // folder that the test reads next.
            program.WaitForExit();
        }
    }
}
