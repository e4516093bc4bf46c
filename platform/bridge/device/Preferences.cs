using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The engine's preference store: texts and numbers by key, written to disk at most once per step.</summary>
public static class Preferences
{
    static PreferenceStore? store;

    static Preferences()
    {
        Game.WasReset += Close;
        AppDomain.CurrentDomain.ProcessExit += (_, _) => Close();
    }

    static PreferenceStore Store => store ?? Open();

    public static bool HasKey(string key) => Store.HasKey(key);
    public static string GetString(string key, string defaultValue = "") => Store.GetString(key, defaultValue);
    public static int GetInt(string key, int defaultValue = 0) => Store.GetInt(key, defaultValue);
    public static float GetFloat(string key, float defaultValue = 0) => Store.GetFloat(key, defaultValue);
    public static void SetString(string key, string value) => Store.SetString(key, value);
    public static void SetInt(string key, int value) => Store.SetInt(key, value);
    public static void SetFloat(string key, float value) => Store.SetFloat(key, value);
    public static void DeleteKey(string key) => Store.DeleteKey(key);
    public static void DeleteKeys(string beginning) => Store.DeleteKeys(beginning);

    static PreferenceStore Open()
    {
        store = new PreferenceStore(AppFolders.PreferencesFile);
        Game.Stepped += store.Save;
        Game.Paused += SaveBeforePause;
        return store;
    }

    /// <summary>No step comes while the app is minimised, and it may be ended then.</summary>
    static void SaveBeforePause(bool paused)
    {
        if (paused)
            store?.SaveNow();
    }

    /// <summary>Writes what is left to write. The next use reads the file again.</summary>
    internal static void Close()
    {
        store?.SaveNow();
        store = null;
    }
}
