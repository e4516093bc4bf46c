/*
 * Checks which folder LastingFolder.Find picks when the usual one is missing, unreadable or cannot
 * be written. Each test lays out a small tree under a temporary home, calls Find as a start of the
 * app would, changes the tree and calls it again. The drawings decide: their texts, such as "now"
 * and "made meanwhile", show which folder was chosen and that neither overwrote the other.
 */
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
        // The broken link lies in the folder but is nothing the app needs, so it must neither
        // drive the app elsewhere nor lead to a second folder beside this one.
        BreakOff("lost+found");
        Assert.Equal(folder, Find());
        Assert.Single(Directory.GetDirectories(Path.GetDirectoryName(folder)!));
    }

    [Fact]
    public void AWholeCopyGoesOnForAFolderThatCanOnlyBeRead()
    {
        // No folder, so nothing can be written into it.
        Write(folder, "content", "");
        // A leftover with the ending ".part" holds a drawing too, but must not pass for a whole
        // copy. The last assertion shows that it is gone afterwards.
        Write(home, "config/Zorla copy 1.part/drawings/freedraw.5.png", "of a start that was cut off");

        var copy = Find();
        Assert.NotEqual(folder, copy);
        Assert.Equal("before", Read(copy, "drawings/freedraw.5.png"));
        Write(copy, Newest, "made since");

        // The folder can be written again, yet the copy has gone on since, so going back would
        // hide the newer drawing.
        File.Delete(Path.Combine(folder, "content"));
        Assert.Equal(copy, Find());
        Assert.Equal(("made since", "now"), (Read(copy, Newest), Read(folder, Newest)));
        Assert.Equal([copy], Directory.GetDirectories(Path.Combine(home, "config")));
    }

    /// <summary>
    /// With "" the whole folder lies on the disk, with "drawings" only that part of it.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("drawings")]
    public void DrawingsOnADiskThatIsAwayComeBackWithIt(string mounted)
    {
        var disk = Path.Combine(home, "disk");
        var place = Path.TrimEndingDirectorySeparator(Path.Combine(folder, mounted));
        // The disk is away while it bears another name: the link put in its place then leads
        // nowhere until the name is given back.
        Directory.Move(place, disk + " away");
        Directory.CreateSymbolicLink(place, disk);

        var refuge = Find();
        Assert.NotEqual(folder, refuge);
        // Nine pages against two in the folder, and newer ones: neither number nor age may keep
        // the app from its own drawings once the disk is back.
        foreach (var page in Enumerable.Range(1, 9))
            Write(refuge, $"drawings/freedraw.{page}.png", "made meanwhile");
        Assert.Equal(refuge, Find());

        Directory.Move(disk + " away", disk);
        Assert.Equal(folder, Find());
        Assert.Equal(("now", "made meanwhile"), (Read(folder, Newest), Read(refuge, Newest)));
    }

    [Fact]
    public void NoCopyIsWholeWhileTheDiskWithTheDrawingsIsAway()
    {
        Write(folder, "content", "");
        var drawings = Path.Combine(folder, "drawings");
        Directory.Move(drawings, drawings + " away");
        // An empty folder is what remains of a mount point without its disk. It can be read
        // without any error, so a copy made now would lack the drawings unnoticed.
        Directory.CreateDirectory(drawings);
        Find();

        Directory.Delete(drawings);
        Directory.Move(drawings + " away", drawings);
        // Whatever the first call left behind, the second has to lead to the drawings.
        Assert.Equal("now", Read(Find(), Newest));
    }

    [Theory]
    [InlineData("")]
    [InlineData("preferences.json")]
    public void DrawingsThatBeganElsewhereGoOnThereWhenTheFolderComesWithoutAny(string kept)
    {
        Directory.Delete(folder, recursive: true);
        File.CreateSymbolicLink(folder, Path.Combine(home, "nowhere"));
        var refuge = Find();
        Write(refuge, "drawings/freedraw.3.png", "the first");

        File.Delete(folder);
        // The folder comes back either not at all or with preferences alone. Neither outweighs the
        // drawing begun in the refuge.
        if (kept != "")
            Write(folder, kept, "{}");
        Assert.Equal(refuge, Find());
    }

    [Fact]
    public void WhatCannotBeReadElsewhereKeepsNobodyFromPlaying()
    {
        var refuge = Directory.CreateDirectory(Path.Combine(home, "config/Zorla refuge")).FullName;
        // The drawings of this refuge cannot be listed, which must not end the search with an
        // exception.
        Directory.CreateSymbolicLink(Path.Combine(refuge, "drawings"), Path.Combine(home, "nowhere"));
        Assert.Equal(folder, Find());
        Assert.Equal("now", Read(folder, Newest));
    }

    string Find() => LastingFolder.Find(folder, elsewhere: Path.Combine(home, "config"));

    void BreakOff(string inner) => Directory.CreateSymbolicLink(Path.Combine(folder, inner), Path.Combine(home, "nowhere"));

    static string Read(string folder, string file) => File.ReadAllText(Path.Combine(folder, file));

    static void Write(string folder, string file, string text)
    {
        var path = Path.Combine(folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }
}
