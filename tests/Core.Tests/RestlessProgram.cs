namespace KVT.VornPlatform.Core.Tests;

/// <summary>Saves and downloads without a pause in a process of its own, until that is killed.</summary>
static class RestlessProgram
{
    public const int TextLength = 500_000;

    /// <param name="arguments">The folder to work in, then the addresses to download.</param>
    static async Task Main(string[] arguments)
    {
        var run = new TestPlatform(arguments[0]);
        var store = run.Hub.StorageControllerCore;

        for (int round = run.Hub.PlayerPrefsManager.GetInt("left"); ; round++)
        {
            run.Hub.PlayerPrefsManager.SetInt("left", round);
            run.Hub.PlayerPrefsManager.SetInt("right", round);
            run.Device.Preferences.Save();
            store.SaveLocalJson("all", new string((char)('a' + round % 26), TextLength));
            store.DeletePersistentData();
            await store.GetAssetList(arguments[1..], "1");
        }
    }
}
