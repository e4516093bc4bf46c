using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using KVT.VornPlatform.Core;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using QUIB.Framework;
using Zorla.Art;

namespace Zorla.Catalogue;

/// <summary>
/// Writes the files of the content service from the descriptions in content/catalogue, whose README tells how to
/// describe an activity. One that the app could not read or play is left out, so that the others still load.
/// </summary>
/// <param name="scenes">The scenes of the app; none to take every activity.</param>
public sealed partial class CatalogueBuild(ProjectFolders project, ContentFolder content, IReadOnlySet<string>? scenes)
{
    const string ThemeFile = "theme.json";
    const double GoldenRatio = 0.618;
    static readonly string[] Galleries = ["play", "watch", "create"];
    static readonly DateTime FirstDay = new(2026, 12, 23, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Keys of a description that mean something to this tool; all others go into the catalogue as they stand.</summary>
    static readonly string[] OwnKeys = ["id", "type", "gallery", "title", "pictures", "sounds", "films", "clip"];

    const string PosterKey = "poster";
    static readonly string[] PosterSizes = ["http"];
    static readonly string[] ThemeSizes = ["https", "medium", "large"];

    readonly EntryReader reader = new();
    readonly HashSet<string> ids = [];
    readonly List<string> problems = [];

    public sealed record Result(int Activities, IReadOnlyList<string> Problems);

    public Result Run()
    {
        var folder = Path.Combine(project.Root, "content", "catalogue");
        List<List<JObject>> families = [.. Directory.GetFiles(folder, "*.json")
            .Where(file => Path.GetFileName(file) != ThemeFile)
            .Order(StringComparer.Ordinal)
            .Select(ReadFamily)];
        var activities = families.SelectMany(family => family).ToList();

        content.Write("all.json", new JArray(activities));
        content.Write("map_customization.json", ReadTheme(Path.Combine(folder, ThemeFile)));

        foreach (var gallery in Galleries)
            content.Write(gallery + ".json", new JArray(ListGallery(gallery, families)));

        content.DeleteWhatIsLeftOver();
        return new(activities.Count, problems);
    }

    /// <summary>
    /// Spreads the activities of each family evenly over the gallery, however many it has, so that every page holds different
    /// games. Each family begins a golden ratio after the one before, which keeps them out of each other's way. Guests, whose own
    /// gallery is another one, come last.
    /// </summary>
    IEnumerable<JObject> ListGallery(string gallery, List<List<JObject>> families)
    {
        List<(bool IsGuest, double Place, JToken? Id)> entries = [];

        for (var i = 0; i < families.Count; i++)
        {
            var family = families[i].FindAll(activity => activity.GetChildTokenNames("category").Contains(gallery));
            var start = i * GoldenRatio % 1;
            entries.AddRange(family.Select((activity, turn) =>
                (activity.GetChildTokenNames("category")[0] != gallery, (turn + start) / family.Count, activity["id"])));
        }

        if (entries.Count == 0)
        {
            problems.Add($"The gallery \"{gallery}\" is empty.");
            // Apps take an empty list for a broken catalogue, but pass over what they do not know.
            entries.Add((false, 0, "nothing"));
        }

        return entries.OrderBy(entry => (entry.IsGuest, entry.Place)).Select(entry => new JObject { ["id"] = entry.Id });
    }

    List<JObject> ReadFamily(string file)
    {
        List<JObject> activities = [];
        var name = Path.GetFileName(file);
        JArray descriptions;

        try
        {
            descriptions = JsonText.ParseArray(File.ReadAllText(file));
        }
        catch (JsonException problem)
        {
            problems.Add($"{name} is left out: {problem.Message}");
            return activities;
        }

        for (var i = 0; i < descriptions.Count; i++)
        {
            var description = descriptions[i] as JObject;
            try
            {
                activities.Add(Describe(description ?? throw new ContentException("it is no object")));
            }
            catch (ContentException problem)
            {
                problems.Add($"{description?["id"] ?? $"Entry {i + 1}"} of {name} is left out: {problem.Message}");
            }
        }

        return activities;
    }

    JObject Describe(JObject description)
    {
        var id = Text(description, "id");
        var type = Text(description, "type");
        var galleries = description["gallery"] is JArray several ? several : [Text(description, "gallery")];

        if (!ActivityId().IsMatch(id))
            throw new ContentException("an id is small letters, digits and \"-\", and ends in a digit");

        if (galleries.FirstOrDefault(gallery => !Galleries.Contains(gallery.ToString())) is { } unknown)
            throw new ContentException($"there is no gallery \"{unknown}\"");

        if (ids.Contains(id))
            throw new ContentException("another activity has the same id");

        RequireScene(type, description);

        var entry = new JObject
        {
            ["id"] = id,
            ["__type"] = type,
            ["build"] = "1.0",
            ["title"] = Text(description, "title"),
            ["category"] = galleries,
            ["new_tag"] = "no",
            ["thumbnail"] = content.AddressesOf(content.Add(PictureFile("thumbs/" + id), "thumb/" + id)),
        };

        AddFiles(entry, FilesOf(description, "pictures"), $"activity/{id}/", PictureFile);
        AddFiles(entry, FilesOf(description, "sounds"), $"activity/{id}/", SoundFile);
        AddFiles(entry, FilesOf(description, "films"), $"activity/{id}/", VideoFile);

        if (description["clip"] is { } clip)
            AddClip(entry, id, clip.ToString());

        AddTheRest(entry, description);

        entry["updatetime"] = entry["publishtime"] = TimeOf(entry);
        reader.Require(entry);
        ids.Add(id);
        return entry;
    }

    /// <summary>Scenes look well without a theme too, so a faulty one only stays away.</summary>
    JArray ReadTheme(string file)
    {
        try
        {
            return [DescribeTheme(JsonText.ParseObject(File.ReadAllText(file)))];
        }
        catch (Exception problem) when (problem is JsonException or ContentException)
        {
            problems.Add($"{ThemeFile} is left out: {problem.Message}");
            return [];
        }
    }

    JObject DescribeTheme(JObject description)
    {
        var theme = new JObject { ["id"] = Text(description, "id") };

        foreach (var picture in FilesOf(description, "pictures").Properties())
        {
            // Scenes have pictures of their own for what the theme lacks.
            if (File.Exists(PicturePath(picture.Value.ToString())))
                AddFiles(theme, new JObject(picture), "theme/", PictureFile, ThemeSizes);
        }

        AddTheRest(theme, description);
        theme["publishtime"] = TimeOf(theme);
        return theme;
    }

    void RequireScene(string type, JObject description)
    {
        var scene = type switch
        {
            "game_custom" => Text(description, "game_id"),
            "read" => Text(description, "read_id"),
            ActivityKinds.VideoType => ActivityKinds.VideoScene,
            _ => ActivityKinds.All.FirstOrDefault(kind => kind.Type == type)?.Scene
                ?? throw new ContentException($"there is no type \"{type}\""),
        };

        if (scenes != null && !scenes.Contains(scene))
            throw new ContentException($"the app has no scene \"{scene}\"");
    }

    static JObject FilesOf(JObject description, string group) => description[group] switch
    {
        null => [],
        JObject files => files,
        _ => throw new ContentException($"its \"{group}\" do not name a file for each key"),
    };

    void AddFiles(JObject entry, JObject names, string folder, Func<string, string> find, params string[] sizes)
    {
        foreach (var (key, name) in Number(names))
        {
            var path = content.Add(find(name.ToString()), folder + name.ToString().Replace('/', '-'));
            entry[key] = content.AddressesOf(path, key == PosterKey ? PosterSizes : sizes);
        }
    }

    /// <summary>A clip is found the way a video host tells it: by a list of its encodings.</summary>
    void AddClip(JObject entry, string id, string name)
    {
        var path = content.Add(VideoFile(name), "clip/" + name);
        var encoding = new JObject { ["width"] = 1280, ["url"] = content.AddressOf(path) };

        content.Write($"video/{id}/config", new JObject
        {
            ["request"] = new JObject { ["files"] = new JObject { ["progressive"] = new JArray(encoding) } },
        });
        entry["vimeo"] = id;
    }

    static void AddTheRest(JObject entry, JObject description)
    {
        var rest = description.Properties().Where(property => !OwnKeys.Contains(property.Name));

        foreach (var (key, value) in Number(new JObject(rest)))
            entry[key] = value;
    }

    /// <summary>A key such as "item_{1}" stands for a list and becomes item_1, item_2 and so on.</summary>
    static IEnumerable<(string Key, JToken Value)> Number(JObject group)
    {
        foreach (var property in group.Properties())
        {
            var number = Counter().Match(property.Name);

            if (!number.Success)
            {
                yield return (property.Name, property.Value);
                continue;
            }

            if (property.Value is not JArray)
                throw new ContentException($"its \"{property.Name}\" is no list");

            var next = int.Parse(number.Groups[1].Value);
            foreach (var value in property.Value)
                yield return (property.Name.Replace(number.Value, next++.ToString()), value);
        }
    }

    /// <summary>
    /// The first day, at a time of day that follows from the content: an app that has the activity compares this time to
    /// see whether anything is new.
    /// </summary>
    static string TimeOf(JObject entry)
    {
        var fingerprint = SHA256.HashData(Encoding.UTF8.GetBytes(entry.ToString(Formatting.None)));
        var milliseconds = BitConverter.ToUInt32(fingerprint) % (uint)TimeSpan.FromDays(1).TotalMilliseconds;
        var time = new DateTimeOffset(FirstDay.AddMilliseconds(milliseconds));
        return time.ToUnixTimeMilliseconds().ToString(CultureInfo.InvariantCulture);
    }

    static string Text(JObject description, string key) =>
        description[key]?.ToString() is { Length: > 0 } text ? text : throw new ContentException($"it has no \"{key}\"");

    string PictureFile(string name) => Existing(PicturePath(name), "picture " + name);
    string PicturePath(string name) => Path.Combine(project.Textures, name + ".png");
    string SoundFile(string name) => Existing(Path.Combine(project.Root, "content", "sounds", name + ".ogg"), "sound " + name);
    string VideoFile(string name) => Existing(Path.Combine(project.Root, "content", "videos", name + ".webm"), "video " + name);

    static string Existing(string file, string what) =>
        File.Exists(file) ? file : throw new ContentException($"the {what} is missing");

    [GeneratedRegex("^[a-z0-9-]*[0-9]$")]
    private static partial Regex ActivityId();

    [GeneratedRegex(@"\{(\d+)\}")]
    private static partial Regex Counter();
}
