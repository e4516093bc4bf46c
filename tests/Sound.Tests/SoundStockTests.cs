/*
 * Checks the finished sound files against the recipes they are made from. The recipes are read
 * once into a dictionary by name; LookAt examines one file, and Faults runs it over all of them in
 * parallel and keeps what it throws, so that each named test case only looks up its own result.
 * Two further tests compare spoken lines with their words.
 */
namespace Zorla.Sound.Tests;

/// <summary>Reads every sound that the sources in content/sounds promise.</summary>
public class SoundStockTests
{
    /// <summary>
    /// Static fields are set in the order they are written, so the folder must stand before the
    /// recipes that are read from it.
    /// </summary>
    static readonly string Folder = SoundFolder.Find();
    /// <summary>
    /// Two recipes of the same name would throw here and fail the whole class.
    /// </summary>
    static readonly Dictionary<string, Recipe> Recipes =
        RecipeBook.Read(Folder).Sounds().ToDictionary(recipe => recipe.Name);

    // Looked at side by side: there are more than a thousand.
    static readonly Lazy<Dictionary<string, Exception?>> Faults = new(() => Recipes.Values.AsParallel()
        .Select(recipe => (recipe.Name, Fault: (Exception?)Record.Exception(() => LookAt(recipe)))).ToDictionary());

    public static TheoryData<string> Names => [.. Recipes.Keys];

    [Theory]
    [MemberData(nameof(Names))]
    public void IsMadeFromItsPresentRecipeAndWhole(string name)
    {
        if (Faults.Value[name] is { } fault)
            throw fault;
    }

    static void LookAt(Recipe recipe)
    {
        var file = SoundFolder.FileOf(recipe, Folder);
        Assert.True(File.Exists(file), "There is no such sound yet: run tools/Sound, or tools/Speech for a line.");
        // A file that carries no mark of its recipe passes; one that carries a mark must match.
        Assert.True(Vorbis.RecipeOf(file) is null || Vorbis.RecipeOf(file) == RecipeBook.MarkOf(recipe),
            "The recipe has changed: run tools/Sound, or tools/Speech for a line.");

        var clip = Vorbis.Read(file);
        Assert.InRange(Loudness.Greatest(clip), -45, -12);
        Assert.InRange(clip.Peak, 0.01, 0.95);
        if (recipe.Loops)
        {
            // A looping effect may be as short as one second, other loops need at least 15.
            Assert.InRange(clip.Seconds, recipe.Kind == Kind.Effect ? 1 : 15, 90);
            // The jump from the last sample to the first may be at most twice the largest step
            // between neighbours in the 50 milliseconds at either end. Loud or bright sounds may
            // thus jump further than soft ones.
            Assert.True(Seam(clip) <= 2 * Math.Max(StepNear(clip, 0), StepNear(clip, clip.Seconds - 0.05)),
                "The loop clicks where it begins again.");
        }
        else
        {
            // Looks at the first 0.3 milliseconds, and below at the last 10.
            Assert.True(Strength(clip, 0, 0.0003) < 0.1 * clip.Peak, "It begins with a click.");
            Assert.True(Strength(clip, clip.Seconds - 0.01, 0.01) < 0.02 * clip.Peak, "It is cut off at the end.");
        }
    }

    [Fact]
    public void ALineTakesAsLongAsItsWords()
    {
        Parallel.ForEach(Recipes.Values.Where(recipe => recipe.Words != null), recipe =>
        {
            // A giggle or a sob takes as long as two words.
            var length = recipe.Words!.Split(' ').Sum(word => word[0] == '(' ? 2 : 1);
            // Seconds for each word: "(giggle) Grown-up" counts as three.
            var each = Engine.SoundClip.FromFile(SoundFolder.FileOf(recipe, Folder))!.Length / length;
            Assert.True(each is > 0.15f and < 1.5f, $"{recipe.Name} takes {each:0.00} s for each word.");
        });
    }

    [Fact]
    public void TheAppKnowsWhenEachWordBegins()
    {
        foreach (var recipe in Recipes.Values)
            if (recipe.Words is { } words && SoundFolder.FileOf(recipe, Folder) is var file && Vorbis.RecipeOf(file) != null)
            {
                var clip = Engine.SoundClip.FromFile(file)!;
                // Only what begins with a letter, after any opening quote, has a time of its own;
                // a "(giggle)" has none.
                Assert.Equal(words.Split(' ').Count(word => char.IsLetter(word.TrimStart('"')[0])), clip.Words.Count);
                Assert.Equal(clip.Words.Order(), clip.Words);
                // The word times are in milliseconds, the clip's length in seconds.
                Assert.All(clip.Words, at => Assert.InRange(at / 1000f, 0, clip.Length));
            }
    }

    static float Strength(Clip clip, double from, double seconds) =>
        clip.Cut(Clip.Samples(from), Clip.Samples(seconds)).Peak;

    static float Seam(Clip loop) => loop.Channels.Max(channel => MathF.Abs(channel[0] - channel[^1]));

    /// <summary>
    /// The largest difference between neighbouring samples within 50 milliseconds from the given
    /// time, over the channels.
    /// </summary>
    static float StepNear(Clip clip, double from) => clip.Cut(Clip.Samples(from), Clip.Samples(0.05)).Channels
        .Max(channel => Enumerable.Range(1, channel.Length - 1).Max(i => MathF.Abs(channel[i] - channel[i - 1])));
}
