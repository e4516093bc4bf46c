using Engine;
using KVT.VornPlatform.Bridge;

namespace QUIB.Activities.Readalong;

/// <summary>Colours the words of a text that have been read.</summary>
public class ReadalongTextColourer : StandardController
{
    public Colour readColour = "#D62B82";
    public Text? text;

    /// <summary>The words as they were written: split once, before any of them is marked.</summary>
    string[] textArray = [];

    public int length => textArray.Length;

    /// <summary>The page may be pictured before its first step.</summary>
    protected override void OnEnable() => SetupProps();

    protected override void SetupProps()
    {
        base.SetupProps();
        text ??= Get<Text>();
        if (textArray.Length == 0)
            textArray = text!.Content.Split(' ');
    }

    /// <summary>Shows the words up to this one as read; -1 for none.</summary>
    public virtual void UpdateTextDisplay(int index)
    {
        Mark(index, $"<color=#{Digits(readColour.R)}{Digits(readColour.G)}{Digits(readColour.B)}>", "</color>");
    }

    protected void Mark(int index, string openingTag, string closingTag)
    {
        var read = Math.Clamp(index, -1, length - 1) + 1;
        var (before, after) = (string.Join(' ', textArray[..read]), string.Join(' ', textArray[read..]));
        text!.Content = openingTag + before + closingTag + (before != "" && after != "" ? " " : "") + after;
    }

    static string Digits(float share) => ((int)MathF.Round(share * 255)).ToString("X2");
}
