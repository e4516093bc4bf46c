/*
 * Measures labels through their preferred width and height to check how marks, spaces and line
 * breaks shape a text. Words builds a fresh label for each measurement, so the tests compare sizes
 * with one another and need no fixed pixel numbers.
 */
namespace Engine.Tests;

public class TextTests : GameTest
{
    static Text Words(string content, float width = 0) =>
        new SceneObject("words").Sized(width, 100).Label(content, 40, Colour.White).Get<Text>()!;

    [Theory]
    [InlineData("one two", "one <color=#ff0000>two</color>")]
    [InlineData("one two", "<color=#ff0000></color>one two")]
    [InlineData("one  two", "one <color=#00ff00> </color>two")]
    public void ColourMovesNoWord(string plain, string marked) =>
        Assert.Equal(Words(plain).PreferredWidth, Words(marked).PreferredWidth);

    [Fact]
    public void SpacesCountAndUnknownMarksStand()
    {
        Assert.True(Words("one  two").PreferredWidth > Words("one two").PreferredWidth);
        Assert.True(Words("a <size=60>large</size> word").PreferredWidth > Words("a large word").PreferredWidth);

        // None of these is a known mark, so they must be laid out as plain characters: the width
        // stays the same once marks are no longer read.
        var sum = Words("1 <2 and 3> 2 </b>");
        var width = sum.PreferredWidth;
        sum.IsRich = false;
        Assert.Equal(width, sum.PreferredWidth);
    }

    [Fact]
    public void LinesBreakBetweenWordsAndTheHeightFollows()
    {
        var line = Words("x").PreferredHeight;
        var wide = Words("Zorla packs her bag").PreferredWidth;
        Assert.Equal(line, Words("Zorla packs her bag", wide).PreferredHeight);
        // Ten units too few push just the last word onto a second line.
        Assert.Equal(line * 2, Words("Zorla packs her bag", wide - 10).PreferredHeight, 0.01f);
        // The empty line between the two breaks counts as a line of its own.
        Assert.Equal(line * 3, Words("Zorla\n\nbag").PreferredHeight, 0.01f);
    }
}
