using KVT.VornPlatform.Core;
using Zorla.Art;
using Zorla.Catalogue;

const string Usage = """
    Catalogue [--base URL] [--scenes FILE]   draws the pictures and writes the catalogue into build/content

      --base URL      where the files will be served; without it they are for the app to bring along
      --scenes FILE   the names of the app's scenes, one a line; activities of other scenes are left out
    """;

var baseUrl = BundledContent.BaseUrl;
HashSet<string>? scenes = null;

for (var i = 0; i < args.Length; i += 2)
{
    if (i + 1 < args.Length && args[i] == "--base")
        baseUrl = args[i + 1].TrimEnd('/') + "/";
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
var target = Path.Combine(project.Root, "build", "content");
var catalogue = new CatalogueBuild(project, new ContentFolder(target, baseUrl), scenes).Run();

foreach (var problem in pictures.Problems.Concat(cast.Problems).Concat(catalogue.Problems))
    Console.Error.WriteLine(problem);

Console.WriteLine($"{catalogue.Activities} activities are in build/content, for {baseUrl}");
return 0;
