using System.Globalization;
using System.Text.RegularExpressions;

namespace QUIB.Activities.Readalong;

public partial class ReadalongTextReader
{
    /// <summary>When the words begin, for a voice that does not know it: "Rain:0:on:0.400", in milliseconds.</summary>
    public string timingData = "";

    /// <summary>Takes the times over from <see cref="timingData"/>: each second piece, if it is a number.</summary>
    public void ParseTimingData() => timing =
    [
        .. LeadingZeros().Replace(timingData, ":").Split(':').Where((_, i) => i % 2 == 1)
            .Select(time => int.TryParse(time.Replace(".", ""), NumberStyles.AllowLeadingWhite | NumberStyles.AllowTrailingWhite,
                CultureInfo.InvariantCulture, out var begins) ? begins : -1)
            .Where(begins => begins >= 0),
    ];

    [GeneratedRegex(@":0{1,4}(?=\d)")]
    private static partial Regex LeadingZeros();
}
