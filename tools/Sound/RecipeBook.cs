using System.Security.Cryptography;
using System.Text;

namespace Zorla.Sound;

/// <summary>All recipes of content/sounds: spoken lines, effects and tunes.</summary>
public sealed class RecipeBook
{
    public const int MarkLength = 16;

    /// <summary>Raise one of these after a change to the tool that all sounds of the kind should follow.</summary>
    static readonly Dictionary<Kind, int> Editions = new()
    {
        [Kind.Line] = 4, [Kind.Effect] = 4, [Kind.Ambience] = 3, [Kind.Music] = 5,
    };

    readonly Dictionary<string, Recipe> recipes = [];
    readonly Dictionary<string, Voice> voices = [];

    RecipeBook() { }

    public IEnumerable<Recipe> Recipes => recipes.Values;

    public static RecipeBook Read(string folder)
    {
        var book = new RecipeBook();
        foreach (var row in Source.Rows(Path.Combine(folder, "voices.txt")))
            Source.Read(row, () => book.AddVoice(Source.Words(row.Text)));
        book.ReadLines(Path.Combine(folder, "lines.txt"));
        foreach (var file in Directory.GetFiles(folder, "*.tune", SearchOption.AllDirectories))
            book.AddTune(file, Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
        book.ReadEffects(Path.Combine(folder, "effects.txt"));
        return book;
    }

    /// <summary>A short mark that changes with everything that decides how the sound is made.</summary>
    public static string MarkOf(Recipe recipe) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(
            $"{recipe.Kind} {Editions[recipe.Kind]} {recipe.Level} {recipe.Text}")))[..MarkLength];

    void Add(Recipe recipe)
    {
        if (!recipes.TryAdd(recipe.Name, recipe))
            throw new ArgumentException($"there is already a sound {recipe.Name}");
    }

    void AddVoice(string[] words) =>
        voices.Add(words[0], new(words[0], Source.Number(words[1]), Source.Number(words[2]), Source.Number(words[3]),
            Source.Number(words[4]), Source.Number(words[5])));

    void ReadLines(string file)
    {
        var bank = "";
        foreach (var row in Source.Rows(file))
            if (row.Text[0] == '[')
                bank = row.Text.Trim('[', ']');
            else
                Source.Read(row, () => AddLine(bank, Source.Words(row.Text, 3)));
    }

    void AddLine(string bank, string[] row)
    {
        var (name, who, words) = (row[0], row[1], row[2]);
        var voice = voices.TryGetValue(who, out var found) ? found : throw new FormatException($"voices.txt has no {who}");
        Add(new($"{bank}/{name}", Kind.Line, $"{voice} {words}", 0, false, () => Speech.Say(words, voice), words));
    }

    void AddTune(string file, string name)
    {
        var tune = Tune.Read(file);
        Add(new(name, Kind.Music, string.Join('\n', File.ReadLines(file)), tune.Level, tune.Loops, tune.Perform));
    }

    void ReadEffects(string file)
    {
        var bank = "";
        Effect? effect = null;
        var effects = new List<Effect>();
        foreach (var row in Source.Rows(file))
            Source.Read(row, () =>
            {
                if (row.Text[0] == '[')
                    bank = row.Text.Trim('[', ']');
                else if (row.Text[0] != ' ')
                    effects.Add(effect = new Effect(bank, row.Text));
                else
                    (effect ?? throw new FormatException("a layer needs a name above it")).Add(row.Text);
            });
        foreach (var one in effects)
            AddEffect(one);
    }

    void AddEffect(Effect effect)
    {
        Recipe Part(string name) => recipes.TryGetValue(name, out var found) ? found
            : throw new SoundException(effect.Name, $"there is no sound {name}, or only further down");
        var text = string.Join('\n', [effect.Text, .. effect.Parts.Select(name => MarkOf(Part(name)))]);
        Add(new(effect.Name, effect.Kind, text, effect.Level, effect.Kind == Kind.Ambience,
            () => effect.Make(name => Mastering.Finish(Part(name).Make(), Part(name)))));
    }
}
