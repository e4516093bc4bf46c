/*
 * Checks that preferences survive a restart, a damaged or missing file and a failed write. Some
 * tests go through the PlayerPrefsManager of a TestPlatform, and a second platform that continues
 * the first plays the next start. Others open a PreferenceStore on a file directly, change it,
 * call SaveNow and read the file with a new store. Damaged content is kept under a name ending in
 * .damaged while a copy or the defaults take over.
 */
using System.Runtime.Versioning;

namespace KVT.VornPlatform.Core.Tests;

public sealed class PreferenceTests : IDisposable
{
    readonly TestPlatform run = new();

    IPlayerPrefsManager Preferences => run.Hub.PlayerPrefsManager;

    public void Dispose() => run.Dispose();

    [Fact]
    public void EverythingIsThereAtTheNextStart()
    {
        var noon = new DateTime(2024, 3, 5, 12, 30, 15, DateTimeKind.Utc);
        Preferences.EmailAddress = "a \"quoted\"\nline ü 🦔";
        Preferences.MasterVolume = 0.25f;
        Preferences.CanAutoPlayVideo = false;
        Preferences.UserLastAppOpenDate = noon;
        Preferences.SetVideoDownloadedDate("1", DateTime.MinValue);
        Preferences.SetInt("stars", -3);
        // A blank key is ignored without an exception, and HasKey below confirms that nothing was
        // stored.
        Preferences.SetString(" ", "dropped");

        var next = new TestPlatform(continues: run).Hub.PlayerPrefsManager;

        Assert.Equal("a \"quoted\"\nline ü 🦔", next.EmailAddress);
        Assert.Equal(0.25f, next.MasterVolume);
        Assert.False(next.CanAutoPlayVideo);
        Assert.Equal(noon, next.UserLastAppOpenDate);
        Assert.Equal(DateTime.MinValue, next.GetVideoDownloadedDate("1"));
        Assert.Equal(-3, next.GetInt("stars"));
        Assert.False(next.HasKey(" "));
        // This was never set, so it shows the default.
        Assert.True(next.IsCellularDataAllowed);
    }

    [Fact]
    [UnsupportedOSPlatform("windows")]
    public void NobodyElseCanReadTheFile()
    {
        var file = Path.Combine(run.Folder, "preferences.json");
        var store = new PreferenceStore(file);
        store.SetString("email_address", "parent@example.org");
        store.SaveNow();
        // The mode must be exactly read and write for the owner; any further right for the group
        // or others fails the test.
        Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
    }

    [Fact]
    public void ValuesThatDoNotReadGiveTheirDefaults()
    {
        // The text begins like a number, but it must be readable as a whole: the result is the
        // default 7 and not 12.5.
        Preferences.SetString("text", "12.5x");
        Assert.Equal(7, Preferences.GetInt("text", 7));
        Assert.Equal(7, Preferences.GetFloat("text", 7));
        Assert.True(Preferences.GetBool("text", true));
        Assert.Equal(DateTime.MaxValue, Preferences.GetDate("text", DateTime.MaxValue));
    }

    [Fact]
    public void OpeningsAndPlaysAreCounted()
    {
        Assert.True(Preferences.IsAppOpenedFirstTime());
        // Asking changes the answer, so only the first call gives true.
        Assert.False(Preferences.IsAppOpenedFirstTime());
        // The count reads 1 before any increase, and the two increases below bring it to 2, not 3.
        Assert.Equal(1, Preferences.GetUserAppOpenCount);
        Preferences.IncreaseAppOpenCount();
        var first = Preferences.UserFirstAppOpenDate;
        // Once there is a first date, setting another has no effect, and neither has a further
        // opening.
        Preferences.UserFirstAppOpenDate = DateTime.Now.AddDays(9);
        Preferences.IncreaseAppOpenCount();
        Assert.Equal(2, Preferences.GetUserAppOpenCount);
        Assert.Equal(first, Preferences.UserFirstAppOpenDate);
    }

    /// <summary>
    /// The three texts are an empty file, one cut off in the middle and valid JSON that is no
    /// object.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("{\"UserData\": \"{\\\"first_run")]
    [InlineData("[1, 2]")]
    public void ADamagedFileIsPutAsideAndNothingIsLost(string text)
    {
        string file = Path.Combine(run.Folder, "preferences.json");
        // This has to be saved before the file is spoilt, so that there is a copy from which moons
        // can come back.
        run.Device.Preferences.SetInt("moons", 2);
        run.Device.Preferences.SaveNow();
        File.WriteAllText(file, text);

        var store = new PreferenceStore(file);
        store.SetInt("stars", 1);
        store.SaveNow();

        Assert.Equal(1, new PreferenceStore(file).GetInt("stars"));
        Assert.Equal(2, new PreferenceStore(file).GetInt("moons"));
        // The spoilt text is moved aside unchanged, so it can still be examined.
        Assert.Equal(text, File.ReadAllText(file + ".damaged"));
    }

    /// <summary>As after a start with more rights: the file belongs to somebody else then.</summary>
    [Fact]
    public void AFileThatCannotBeReadIsKept()
    {
        string file = Path.Combine(run.Folder, "preferences.json");
        // On Linux, reading this from its start fails even for root, whom a mere lack of rights
        // would not stop. The link can only be made while no preferences file exists at that path.
        File.CreateSymbolicLink(file, "/proc/self/mem");

        var store = new PreferenceStore(file);
        store.SetInt("stars", 1);
        store.SaveNow();

        Assert.Equal(1, new PreferenceStore(file).GetInt("stars"));
        // The link itself was renamed, without being followed or replaced by a new file.
        Assert.Equal("/proc/self/mem", new FileInfo(file + ".damaged").LinkTarget);
    }

    [Fact]
    public void TheCopyTakesOverWhenTheFileIsGone()
    {
        string file = Path.Combine(run.Folder, "preferences.json");
        var store = new PreferenceStore(file);
        store.SetInt("moons", 2);
        store.SaveNow();
        // A single save must already have made the copy, since nothing else could bring moons
        // back.
        File.Delete(file);
        Assert.Equal(2, new PreferenceStore(file).GetInt("moons"));
    }

    [Fact]
    public void ADamagedGroupStartsEmptyAndItsTextIsKept()
    {
        // A group is stored as JSON text under its name. This one is cut off, so the group starts
        // empty and the text moves to a key of its own.
        run.Device.SetPlayerPrefsString("UserData", "{\"email_address\":");

        var next = new TestPlatform(continues: run);

        Assert.Equal("", next.Hub.PlayerPrefsManager.EmailAddress);
        Assert.Equal("{\"email_address\":", next.Device.GetPlayerPrefsString("UserData.damaged"));
    }

    [Fact]
    public void ManyChangesAreOneWriteAndAFailedWriteIsMadeUpFor()
    {
        string folder = Path.Combine(run.Folder, "inside");
        File.WriteAllText(folder, "A file in the place of the folder fails as a full disk does.");
        var store = new PreferenceStore(Path.Combine(folder, "preferences.json"));
        for (int star = 0; star < 1000; star++)
            store.SetInt("stars", star);
        // The write fails here, but SaveNow must not throw, and the change has to stay pending for
        // the next call.
        store.SaveNow();

        File.Delete(folder);
        // Nothing was set in between, so this writes only because the store remembers the failure.
        // It also has to create the folder.
        store.SaveNow();
        Assert.Equal(999, new PreferenceStore(Path.Combine(folder, "preferences.json")).GetInt("stars"));

        var written = File.GetLastWriteTimeUtc(Path.Combine(folder, "preferences.json"));
        // The value is the one already stored, so SaveNow must leave the file alone and its time
        // of writing stays the same.
        store.SetInt("stars", 999);
        store.SaveNow();
        Assert.Equal(written, File.GetLastWriteTimeUtc(Path.Combine(folder, "preferences.json")));
    }
}
