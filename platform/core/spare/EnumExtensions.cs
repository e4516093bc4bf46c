using System.ComponentModel;
using System.Reflection;

namespace KVT.VornPlatform.Core.Extensions;

/// <summary>Enumeration values by their description, a text given with <see cref="DescriptionAttribute"/>.</summary>
public static class EnumExtensions
{
    /// <summary>The description, or the name of a value without one.</summary>
    public static string GetDescription<T>(this T value) where T : struct, Enum
    {
        string? name = Enum.GetName(value);
        return name is null ? value.ToString() : Describe<T>(name);
    }

    public static T GetEnumValueFromDescriptionString<T>(string description) where T : struct, Enum
    {
        foreach (var field in typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static))
            if (string.Equals(Describe<T>(field.Name), description, StringComparison.OrdinalIgnoreCase))
                return (T)field.GetValue(null)!;
        throw new ArgumentException("Not found.", nameof(description));
    }

    /// <summary>A value by its name or number, or several names with commas between them.</summary>
    public static T GetEnumValueFromString<T>(string value) where T : struct, Enum
    {
        var parsed = Enum.Parse<T>(value);
        if (Enum.IsDefined(parsed) || parsed.ToString().Contains(','))
            return parsed;
        throw new InvalidOperationException($"{value} is not an underlying value of the enumeration.");
    }

    static string Describe<T>(string name) =>
        typeof(T).GetField(name)!.GetCustomAttribute<DescriptionAttribute>()?.Description ?? name;
}
