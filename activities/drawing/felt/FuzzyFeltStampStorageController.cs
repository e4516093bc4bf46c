using System.Numerics;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Drawing;

/// <summary>How a piece lies on its board; higher layers cover lower ones.</summary>
public readonly record struct StampData(Vector2 Position, float Rotation, int LayerIndex);

/// <summary>Keeps what lies on a felt board, piece by piece, by the title of its activity.</summary>
public sealed class FuzzyFeltStampStorageController(string title)
{
    /// <summary>0 means that the piece is in its drawer, so one that lies exactly in the middle is kept beside it.</summary>
    const float NearlyZero = 0.01f;

    string BackgroundKey => $"FuzzyFelt/{title}/Background";

    public void SaveStamp(int drawer, int stamp, StampData data)
    {
        var key = KeyOf(drawer, stamp);
        Preferences.SetFloat(key + "Xpos", data.Position.X == 0 ? NearlyZero : data.Position.X);
        Preferences.SetFloat(key + "Ypos", data.Position.Y == 0 ? NearlyZero : data.Position.Y);
        Preferences.SetFloat(key + "Rot", data.Rotation);
        Preferences.SetInt(key + "LayerNumber", data.LayerIndex);
    }

    public void ClearStamp(int drawer, int stamp)
    {
        var key = KeyOf(drawer, stamp);
        foreach (var value in new[] { "Xpos", "Ypos", "Rot" })
            Preferences.SetFloat(key + value, 0);
    }

    public bool IsStampSaved(int drawer, int stamp) => GetStampData(drawer, stamp).Position is { X: not 0, Y: not 0 };

    public StampData GetStampData(int drawer, int stamp)
    {
        var key = KeyOf(drawer, stamp);
        return new(new(Preferences.GetFloat(key + "Xpos"), Preferences.GetFloat(key + "Ypos")), Preferences.GetFloat(key + "Rot"),
            Preferences.GetInt(key + "LayerNumber"));
    }

    public void SaveBackground(int index) => Preferences.SetInt(BackgroundKey, index);

    public int GetBackgroundIndex() => Preferences.GetInt(BackgroundKey);

    string KeyOf(int drawer, int stamp) => $"FuzzyFelt/{title}/{drawer}/{stamp}/";
}
