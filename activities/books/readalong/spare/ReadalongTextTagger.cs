namespace QUIB.Activities.Readalong;

/// <summary>Puts any marks of the text around the words that have been read, such as those for bold letters.</summary>
public class ReadalongTextTagger : ReadalongTextColourer
{
    public string openingTag = "";
    public string closingTag = "";

    public override void UpdateTextDisplay(int index) => Mark(index, openingTag, closingTag);
}
