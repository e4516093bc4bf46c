using System.Diagnostics.CodeAnalysis;

namespace Engine;

/// <summary>Something that can be destroyed while others still hold it.</summary>
public interface IMortal
{
    bool IsDestroyed { get; }
}

public static class Liveness
{
    /// <summary>The one test for "is there still something": false for null and from the call of Destroy on.</summary>
    public static bool Exists([NotNullWhen(true)] this IMortal? it) => it is { IsDestroyed: false };

    /// <summary>The thing itself while it exists, else null: <c>panel.OrNone()?.Show()</c>.</summary>
    public static T? OrNone<T>(this T? it) where T : class, IMortal => it.Exists() ? it : null;
}
