/*
 * Runs the whole build from the command line: it reads the options, draws the pictures and the
 * cast, prepares every texture and then writes the catalogue. The textures are listed only after
 * both drawing steps have run. Problems of all steps are gathered and printed at the end, and the
 * exit code is 0 without any, 3 with some and 2 for wrong options.
 */
using Engine;
using KVT.VornPlatform.Core;
using Zorla.Art;
using Zorla.Catalogue;

const string Usage = """
    Catalogue [--base URL] [--scenes FILE]   draws the pictures and writes the catalogue for the app into build/content

      --base URL      writes it for a web server at this address instead, into build/service
      --scenes FILE   the names of the app's scenes, one a line; activities of other scenes are left out
    """;

// All else is there, and can be played.
const int SomethingIsMissing = 3;

var baseUrl = BundledContent.BaseUrl;
var folder = "build/content";
// Null lets every scene pass, while an empty file gives an empty set, which refuses every
// activity.
HashSet<string>? scenes = null;

for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--base")
        (baseUrl, folder) = (args[i + 1].TrimEnd('/') + "/", "build/service");
    else if (i + 1 < args.Length && args[i] == "--scenes")
        scenes = [.. File.ReadLines(args[i + 1])];
    else
    {
        Console.Error.WriteLine(Usage);
        return 2;
    }
}

var project = ProjectFolders.Find();
var pictures = new TextureBuild(project).Run();
var cast = CastBuild.Run(project);
var textures = Directory.GetFiles(project.Textures, "*.png", SearchOption.AllDirectories);
var progress = new Progress("Preparing the pictures", textures.Length);
Parallel.ForEach(textures, texture =>
{
    Texture.Prepare(texture);
    progress.Advance();
});
var content = new ContentFolder(Path.Combine(project.Root, folder), baseUrl);
var catalogue = new CatalogueBuild(project, content, scenes).Run();

string[] problems = [.. pictures.Problems, .. cast.Problems, .. catalogue.Problems];
foreach (var problem in problems)
    Console.Error.WriteLine(problem);

Console.WriteLine($"{catalogue.Activities} activities are in {folder}, for {baseUrl}");
return problems.Length > 0 ? SomethingIsMissing : 0;
