namespace Zorla.Sound.Tests;

public class PronunciationTests
{
    static readonly Pronunciation Pronunciation = new("the\tðə", "a\tA", "apple\tˈæpᵊl", "cherry\tʧˈɛɹi", "fox\tfˈɑks", "cat\tkˈæt",
        "can\tkæn\tkˈæn", "grown\tɡɹˈOn", "up\tˌʌp", "live\tlˈIv", "live\tlˈɪv");

    [Theory]
    [InlineData("The apple", "ði ˈæpᵊl")]
    [InlineData("a cat's apples", "ɐ kˈæts ˈæpᵊlz")]
    [InlineData("Cherries, foxes", "ʧˈɛɹiz , fˈɑksᵻz")]
    [InlineData("Can the cat? The cat can!", "kæn ðə kˈæt ? ðə kˈæt kˈæn !")]
    [InlineData("(giggle) Grown-up", "hˈɪhɪhɪhɪhɪhɪ ! ɡɹˈOnˌʌp")]
    [InlineData("live", "lˈɪv")]
    public void Words_are_said_as_their_neighbours_ask(string text, string sounds) =>
        Assert.Equal(sounds, string.Join(' ', Pronunciation.Say(text).Select(part => part.Sounds)));

    [Theory]
    [InlineData("Where is Zorla?", "\"where\" said? Please add it to content/sounds/words.txt; how is \"is\"")]
    [InlineData("3 apples", "3")]
    [InlineData("(sneeze) cat", "sneeze")]
    [InlineData("cat & fox", "&")]
    public void What_cannot_be_said_is_named(string text, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => Pronunciation.Say(text)).Message);
}
