/*
 * Checks the helpers that judge and read downloaded JSON. Text is first tested for being complete
 * and for having content, then parsed without changing its values, and picture addresses are
 * picked from an entry by purpose and device.
 */
using Newtonsoft.Json.Linq;

namespace KVT.VornPlatform.Core.Tests;

public class JsonTests
{
    /// <summary>
    /// Only an object or array counts as valid, so a bare string does not, nor does text that is
    /// cut off or goes on after its end. Invalid text also counts as empty, as does an array whose
    /// elements hold nothing.
    /// </summary>
    [Theory]
    [InlineData(null, false, true)]
    [InlineData("hello", false, true)]
    [InlineData("\"hello\"", false, true)]
    [InlineData(""" {"a":"2024-03-05T10:00:00Z"} """, true, false)]
    [InlineData("""[{"a":[1]""", false, true)]
    [InlineData("""[{"a":1}] [2]""", false, true)]
    [InlineData("""{"a":1]""", false, true)]
    [InlineData("[{}, []]", true, true)]
    public void DownloadedTextIsCheckedBeforeItIsUsed(string? text, bool isValid, bool isEmpty)
    {
        Assert.Equal(isValid, text.IsAValidJson());
        Assert.Equal(isEmpty, text.IsEmptyJson());
    }

    /// <summary>
    /// Json.NET by default turns such text into a date, which would then be written out in another
    /// form.
    /// </summary>
    [Fact]
    public void TextThatLooksLikeADateStaysAsItIs() =>
        Assert.Equal("2024-03-05T10:00:00Z", JsonText.ParseObject("""{"a":"2024-03-05T10:00:00Z"}""").TextOf("a"));

    /// <summary>
    /// A named size wins; otherwise the imgix base gets a size of 512, 2048 or 1024 added, and
    /// failing that the https address serves for everything. Without https there is no picture at
    /// all.
    /// </summary>
    [Theory]
    [InlineData("""{"https":"full","medium":"m","xlarge":"xl","large":"l"}""", "m", "full", "xl", "l")]
    [InlineData("""{"https":"full","imgix":"base"}""", "base?h=512&w=512", "full", "base?h=2048&w=2048", "base?h=1024&w=1024")]
    [InlineData("""{"https":"full"}""", "full", "full", "full", "full")]
    [InlineData("""{"http":"full"}""", null, null, null, null)]
    [InlineData("\"full\"", null, null, null, null)]
    public void PicturesComeInTheSizeOfTheDevice(string image, string? thumbnail, string? full, string? background,
        string? lowEndBackground)
    {
        var entry = new JObject { ["image"] = JToken.Parse(image) };

        Assert.Equal(thumbnail, entry.GetThumbnail("image", isDeviceLowEnd: false));
        Assert.Equal(full, entry.GetImage("image", isDeviceLowEnd: false));
        Assert.Equal(background, entry.GetBackground("image", isDeviceLowEnd: false));
        Assert.Equal(lowEndBackground, entry.GetBackground("image", isDeviceLowEnd: true));
        Assert.Null(entry.GetImage("missing", isDeviceLowEnd: false));
    }
}
