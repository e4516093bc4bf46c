using System.Globalization;
using Newtonsoft.Json;

namespace KVT.VornPlatform.Core;

/// <summary>
/// Texts and numbers by key, in one file. All of them live in memory; <see cref="Save"/>, called once per step,
/// writes the file when something has changed since. A copy beside it takes over when the file turns out damaged.
/// </summary>
public sealed class PreferenceStore
{
    const string CopySuffix = ".copy";
    const int SecondsToNextTry = 5;

    readonly string path;
    readonly Dictionary<string, string?> values;
    bool hasChanged;
    Task<bool> writing = Task.FromResult(true);
    long lastTry;

    public PreferenceStore(string path)
    {
        this.path = path;
        values = Load();
    }

    public bool HasKey(string key) => values.ContainsKey(key);

    public string GetString(string key, string defaultValue = "") => values.GetValueOrDefault(key) ?? defaultValue;

    public int GetInt(string key, int defaultValue = 0) =>
        int.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out int value) ? value : defaultValue;

    public float GetFloat(string key, float defaultValue = 0) =>
        float.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out float value) ? value : defaultValue;

    public void SetString(string key, string value)
    {
        if (values.TryGetValue(key, out var current) && current == value)
            return;
        values[key] = value;
        hasChanged = true;
    }

    public void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));
    public void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public void DeleteKey(string key) => hasChanged |= values.Remove(key);

    /// <summary>Deletes all whose names begin with the given text.</summary>
    public void DeleteKeys(string beginning)
    {
        foreach (string key in values.Keys.Where(key => key.StartsWith(beginning, StringComparison.Ordinal)).ToList())
            DeleteKey(key);
    }

    public void DeleteAll()
    {
        hasChanged |= values.Count > 0;
        values.Clear();
    }

    /// <summary>
    /// Writes in the background. Changes made while a file is being written wait for the next call; what could not be written is
    /// tried again after a while.
    /// </summary>
    public void Save()
    {
        if (!writing.IsCompleted)
            return;
        hasChanged |= !writing.Result && Environment.TickCount64 - lastTry > SecondsToNextTry * 1000;
        if (!hasChanged)
            return;
        hasChanged = false;
        lastTry = Environment.TickCount64;
        string text = TextsAsJson.Write(values, Formatting.Indented);
        writing = Task.Run(() => WriteBoth(text));
    }

    /// <summary>Writes whatever is not yet written and returns when it is on the disk.</summary>
    public void SaveNow()
    {
        bool hasFailed = !writing.Result;
        hasChanged |= hasFailed;
        Save();
        writing.Wait();
    }

    bool WriteBoth(string text)
    {
        string copy = path + CopySuffix;
        // On a full disk the copy makes room.
        return (Write(path, text) || Write(path, text, inPlaceOf: copy)) && Write(copy, text);
    }

    static bool Write(string path, string text, string? inPlaceOf = null)
    {
        try
        {
            if (inPlaceOf != null)
                File.Delete(inPlaceOf);
            NewFile.Write(path, text, isPrivate: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.WriteLine($"The preferences cannot be saved to {path} yet. {error.Message}");
            return false;
        }
    }

    Dictionary<string, string?> Load() => Read(path) ?? Read(path + CopySuffix) ?? [];

    /// <summary>Null when there is no such file, or none that can be read: it is kept under another name then.</summary>
    static Dictionary<string, string?>? Read(string path)
    {
        if (!File.Exists(path))
            return null;
        try
        {
            return TextsAsJson.Read(File.ReadAllText(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or JsonException)
        {
            Console.WriteLine($"The preferences in {path} cannot be read. {error.Message}");
            PutAside(path);
            return null;
        }
    }

    static void PutAside(string path)
    {
        try
        {
            File.Move(path, path + ".damaged", overwrite: true);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.WriteLine($"{path} stays where it is. {error.Message}");
        }
    }
}
