using KVT.VornPlatform.Bridge;

namespace App.Tests.Platform;

/// <summary>Links that lead nowhere stand for what cannot be used: tests may run with rights that nothing else resists.</summary>
public sealed class LastingFolderTests : IDisposable
{
    const string Newest = "drawings/freedraw.6.png";

    readonly string home = Directory.CreateTempSubdirectory("zorla-").FullName;
    readonly string folder;

    public LastingFolderTests()
    {
        folder = Path.Combine(home, "data", "Zorla");
        Write(folder, "preferences.json", "{}");
        Write(folder, "drawings/freedraw.5.png", "before");
        Write(folder, Newest, "now");
    }

    public void Dispose() => Directory.Delete(home, recursive: true);

    [Fact]
    public void WhatTheAppDoesNotUseMayBeUnusable()
    {
        BreakOff("lost+found");
        Assert.Equal(folder, Find());
        Assert.Single(Directory.GetDirectories(Path.GetDirectoryName(folder)!));
    }

    [Fact]
    public void AWholeCopyReplacesAFolderThatCanOnlyBeRead()
    {
        // No folder, so nothing can be written into it.
        Write(folder, "content", "");
        Write(home, "config/Zorla copy.part/drawings/freedraw.9.png", "of a copy that was never finished");

        Assert.Equal(folder, Find());
        Assert.Equal(["freedraw.5.png", "freedraw.6.png"], NamesOfDrawings(folder));
        Assert.Equal("now", File.ReadAllText(Path.Combine(folder, Newest)));
        var old = Assert.Single(Directory.GetDirectories(Path.GetDirectoryName(folder)!, "Zorla *"));
        Assert.Equal("now", File.ReadAllText(Path.Combine(old, Newest)));
        Assert.Empty(Directory.GetDirectories(Path.Combine(home, "config")));
    }

    [Fact]
    public void ARunThatEndedBeforeTheCopyHadItsPlaceLosesNothing()
    {
        Directory.CreateDirectory(Path.Combine(home, "config"));
        Directory.Move(folder, Path.Combine(home, "config/Zorla copy"));
        Assert.Equal(folder, Find());
        Assert.Equal("now", File.ReadAllText(Path.Combine(folder, Newest)));
    }

    [Fact]
    public void DrawingsOnADiskThatIsAwayComeBackWithIt()
    {
        var disk = Path.Combine(home, "disk");
        Directory.Move(Path.Combine(folder, "drawings"), disk + " away");
        Directory.CreateSymbolicLink(Path.Combine(folder, "drawings"), disk);

        var refuge = Find();
        Assert.NotEqual(folder, refuge);
        Write(refuge, Newest, "made meanwhile");
        Assert.Equal(refuge, Find());

        Directory.Move(disk + " away", disk);
        Assert.Equal(folder, Find());
        Assert.Equal("now", File.ReadAllText(Path.Combine(folder, Newest)));
        var kept = Assert.Single(Directory.GetDirectories(Path.GetDirectoryName(refuge)!));
        Assert.Equal("made meanwhile", File.ReadAllText(Path.Combine(kept, Newest)));
    }

    [Fact]
    public void WhatBeganElsewhereComesHomeWhenTheFolderCanBeMade()
    {
        Directory.Delete(folder, recursive: true);
        File.CreateSymbolicLink(folder, Path.Combine(home, "nowhere"));
        Write(Find(), "drawings/freedraw.3.png", "the first");

        File.Delete(folder);
        Assert.Equal(folder, Find());
        Assert.Equal("the first", File.ReadAllText(Path.Combine(folder, "drawings/freedraw.3.png")));
    }

    [Fact]
    public void WhatCannotBeReadElsewhereKeepsNobodyFromPlaying()
    {
        var refuge = Directory.CreateDirectory(Path.Combine(home, "config/Zorla refuge")).FullName;
        Directory.CreateSymbolicLink(Path.Combine(refuge, "drawings"), Path.Combine(home, "nowhere"));
        Assert.Equal(folder, Find());
        Assert.Equal("now", File.ReadAllText(Path.Combine(folder, Newest)));
    }

    string Find() => LastingFolder.Find(folder, elsewhere: Path.Combine(home, "config"));

    void BreakOff(string inner) => Directory.CreateSymbolicLink(Path.Combine(folder, inner), Path.Combine(home, "nowhere"));

    static IEnumerable<string?> NamesOfDrawings(string folder) =>
        Directory.GetFiles(Path.Combine(folder, "drawings")).Select(Path.GetFileName).Order();

    static void Write(string folder, string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
