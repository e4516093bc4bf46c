/*
 * Checks that reading stops at page 3, which has a picture but no outline, so that its palette is
 * left out too.
 */
using QUIB.Framework;
using static App.Tests.Records;

namespace QUIB.Activities.Drawing;

public class ColouringBookTests
{
    [Fact]
    public void ColouringPagesEndAtTheFirstIncompleteOne()
    {
        var record =
            Read<GameTemplateColouringObject>(Pictures("image", "outline_image", "image_2", "outline_image_2", "image_3"),
            """{"colours":["#aabbcc",""],"colours_2":["#112233","","#445566"],"colours_3":["#000000"]}""");

        Assert.Equal(["image_2"], record.OptionalImages);
        Assert.Equal(["outline_image_2"], record.OptionalOutlines);
        Assert.Equal(["#aabbcc", ""], record.colours);
        // Further palettes lose their empty texts, while the first keeps them.
        Assert.Equal([["#112233", "#445566"]], record.OptionalColours);
    }
}
