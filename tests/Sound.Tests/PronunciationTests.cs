/*
 * Turns short texts into sounds with a small dictionary and checks the result, or the message for
 * what cannot be said. Say returns parts, whose sounds the tests join with spaces.
 */
namespace Zorla.Sound.Tests;

public class PronunciationTests
{
    /// <summary>
    /// Each entry is a word and its sounds, split by tabs. A second sound, as for "can", is used
    /// before a mark that ends the sentence. Of two entries for one word, the later wins.
    /// </summary>
    static readonly Pronunciation Pronunciation =
        new("the\tðə", "a\tA", "apple\tˈæpᵊl", "cherry\tʧˈɛɹi", "fox\tfˈɑks", "cat\tkˈæt",
        "can\tkæn\tkˈæn", "grown\tɡɹˈOn", "up\tˌʌp", "live\tlˈIv", "live\tlˈɪv");

    [Theory]
    [InlineData("The apple", "ði ˈæpᵊl")]
    [InlineData("a cat's apples", "ɐ kˈæts ˈæpᵊlz")]
    [InlineData("Cherries, foxes", "ʧˈɛɹiz , fˈɑksᵻz")]
    [InlineData("Can the cat? The cat can!", "kæn ðə kˈæt ? ðə kˈæt kˈæn !")]
    [InlineData("(giggle) Grown-up", "hˈɪhɪhɪhɪhɪhɪ ! ɡɹˈOnˌʌp")]
    [InlineData("\"Can the cat?\"", "kæn ðə kˈæt ?")]
    [InlineData("live", "lˈɪv")]
    public void WordsAreSaidAsTheirNeighboursAsk(string text, string sounds) =>
        Assert.Equal(sounds, string.Join(' ', Pronunciation.Say(text).Select(part => part.Sounds)));

    [Theory]
    [InlineData("Where is Zorla?", "\"where\" said? Please add it to content/sounds/words.txt; how is \"is\"")]
    [InlineData("3 apples", "3")]
    [InlineData("(sneeze) cat", "sneeze")]
    [InlineData("cat & fox", "&")]
    public void WhatCannotBeSaidIsNamed(string text, string named) =>
        Assert.Contains(named, Assert.Throws<FormatException>(() => Pronunciation.Say(text)).Message);
}
