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
        [Kind.Line] = 5, [Kind.Effect] = 4, [Kind.Ambience] = 3, [Kind.Music] = 5,
    };

    readonly Dictionary<string, Recipe> recipes = [];

    readonly string folder;

    RecipeBook(string folder) => this.folder = folder;

    /// <summary>What the app plays from a folder, or from all of them if none is given.</summary>
    public IEnumerable<Recipe> Sounds(string bank = "") =>
        recipes.Values.Where(recipe => !recipe.IsIngredient
            && (bank == "" || recipe.Name.StartsWith(bank + "/", StringComparison.Ordinal)));

    public static RecipeBook Read(string folder)
    {
        var book = new RecipeBook(folder);
        var lines = LineBook.Read(folder);
        if (lines.Problems is [var problem, ..])
            throw problem;
        foreach (var line in lines.Lines)
            book.Add(line.Recipe(folder));
        foreach (var file in Directory.GetFiles(folder, "*.tune", SearchOption.AllDirectories))
            book.AddTune(file, Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
        book.ReadEffects();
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

    void AddTune(string file, string name)
    {
        var tune = Tune.Read(file);
        Add(new(name, Kind.Music, string.Join('\n', File.ReadLines(file)), tune.Level, tune.Loops, tune.Perform));
    }

    void ReadEffects()
    {
        var effects = new Dictionary<string, Effect>();
        foreach (var file in Directory.GetFiles(folder, "effects.txt", SearchOption.AllDirectories))
            foreach (var effect in Effect.ReadAll(file, Path.GetRelativePath(folder, Path.GetDirectoryName(file)!)))
                effects.Add(effect.Name, effect);
        while (effects.Count > 0)
            AddEffect(effects.Keys.First(), effects);
    }

    /// <summary>What an effect is made of comes before it, from whatever folder.</summary>
    void AddEffect(string name, Dictionary<string, Effect> waiting)
    {
        if (!waiting.Remove(name, out var effect))
            return;
        foreach (var part in effect.Parts)
            AddEffect(part, waiting);

        var parts = effect.Parts.Distinct().ToDictionary(part => part, part => PartOf(name, part));
        var text = string.Join('\n', [effect.Text, .. effect.Parts.Select(part => parts[part].Mark)]);
        Add(new(name, effect.Kind, text, effect.Level, effect.Loops, () => effect.Make(part => parts[part].Make())));
    }

    /// <summary>Another recipe, or a file that is there already.</summary>
    (string Mark, Func<Clip> Make) PartOf(string effect, string part)
    {
        if (recipes.TryGetValue(part, out var recipe))
            return (MarkOf(recipe), () => Mastering.Finish(recipe.Make(), recipe));
        var file = Path.Combine(folder, part + ".ogg");
        return File.Exists(file) ? (Vorbis.MarkOf(file), () => Vorbis.Read(file))
            : throw new SoundException(effect, $"there is no sound {part}, or it is made of this one");
    }
}
