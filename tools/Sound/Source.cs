using System.Globalization;

namespace Zorla.Sound;

/// <summary>What the text sources of sounds have in common: one thing a line, and comments behind a lone #.</summary>
static class Source
{
    public readonly record struct Row(string Place, string Text);

    public static IEnumerable<Row> Rows(string file) =>
        File.ReadLines(file)
            .Select((line,
                i) => new Row($"{Path.GetFileName(Path.GetDirectoryName(file))}/{Path.GetFileName(file)}, line {i + 1}",
                line.StartsWith('#') ? "" : line.Split(" # ")[0].TrimEnd()))
            .Where(row => row.Text != "");

    public static string[] Words(string text, int most = int.MaxValue) =>
        text.Split(' ', most, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);

    public static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>The number behind a word, as in "level -3".</summary>
    public static double? Setting(string[] words, string name) =>
        Array.IndexOf(words, name) is var i and >= 0 ? Number(words[i + 1]) : null;

    /// <summary>Tells the place of whatever is wrong in a row.</summary>
    public static void Read(Row row, Action read)
    {
        try
        {
            read();
        }
        catch (Exception problem) when (problem is FormatException or IndexOutOfRangeException or ArgumentException)
        {
            throw new SoundException(row.Place, problem.Message);
        }
    }
}
