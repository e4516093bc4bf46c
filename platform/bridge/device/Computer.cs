using System.Globalization;
using System.Runtime.InteropServices;

namespace KVT.VornPlatform.Bridge;

/// <summary>What this computer says about itself, for a parent who asks for help.</summary>
public static class Computer
{
    const string Unknown = "Unknown";
    const int BytesPerMegabyte = 1024 * 1024;

    /// <summary>What draws the pictures; the program says it once there is a window.</summary>
    public static string Graphics { get; set; } = "None";

    /// <summary>Puts a text where other programs can paste it from; the program that has a window gives it.</summary>
    public static Action<string>? CopyText { get; set; }

    public static string Model => Read("/sys/devices/virtual/dmi/id/product_name") is { Length: > 0 } name ? name : Unknown;

    public static string System => RuntimeInformation.OSDescription;

    public static string Processor
    {
        get
        {
            const string Name = "model name";
            var line = Read("/proc/cpuinfo").Split('\n').FirstOrDefault(line => line.StartsWith(Name, StringComparison.Ordinal));
            return line?[Name.Length..].TrimStart('\t', ' ', ':') ?? RuntimeInformation.ProcessArchitecture.ToString();
        }
    }

    /// <summary>
    /// The two letters of the country that the system is set to, as in "SI" for "sl_SI.UTF-8"; none when it names none.
    /// </summary>
    public static string? Country =>
        (Setting("LC_ALL") ?? Setting("LANG")) is { } locale && locale.Split('_', '.', '@') is [_, { Length: 2 } country, ..]
            ? country.ToUpperInvariant()
            : null;

    public static long MemoryMegabytes => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / BytesPerMegabyte;

    /// <summary>As in "24 GB", as computers are sold: the system keeps a little of each gigabyte to itself.</summary>
    public static string DescribeMemory(long megabytes) =>
        Math.Max(1, Math.Round(megabytes / 1024.0)).ToString(CultureInfo.InvariantCulture) + " GB";

    static string? Setting(string name) => Environment.GetEnvironmentVariable(name) is { Length: > 0 } value ? value : null;

    static string Read(string file)
    {
        try
        {
            return File.ReadAllText(file).Trim();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return "";
        }
    }
}
