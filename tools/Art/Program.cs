/*
 * Runs the art tool from the command line and reports through its exit code. Without arguments it
 * draws the textures, then the characters; "sheet" and "cast" each draw one overview image
 * instead. The code is 0 for success, 1 when pictures failed and 2 when the arguments fit no form.
 */
using System.Diagnostics;
using Zorla.Art;

var clock = Stopwatch.StartNew();
try
{
    var project = ProjectFolders.Find();
    switch (args)
    {
        case []:
            var build = new TextureBuild(project).Run();
            // Problems collected here do not stop the run: the characters are still drawn, and the
            // exit code tells of both at the end.
            foreach (var problem in build.Problems)
                Console.Error.WriteLine(problem);
            Console.WriteLine($"{build.Drawn} of {build.Total} pictures drawn in {clock.Elapsed.TotalSeconds:0.0} s");
            clock.Restart();
            var cast = CastBuild.Run(project);
            foreach (var problem in cast.Problems)
                Console.Error.WriteLine(problem);
            Console.WriteLine($"{cast.Drawn} of {cast.Total} characters drawn in {clock.Elapsed.TotalSeconds:0.0} s");
            return build.Problems.Count + cast.Problems.Count == 0 ? 0 : 1;
        case ["sheet", var sources, var target]:
            var shown = ContactSheet.Draw(project, sources, target);
            Console.WriteLine($"{shown} pictures on {target}");
            return 0;
        // The skins may be left out, which gives an empty array.
        case ["cast", var characters, var clips, var target, .. var skins]:
            Console.WriteLine($"{CastSheet.Draw(project, characters, clips, target, skins)} figures on {target}");
            return 0;
        default:
            Console.Error.WriteLine("Art                          draws every changed picture into build/pictures");
            Console.Error.WriteLine("Art sheet SOURCES FILE.png   shows a folder or picture of content/pictures on one sheet");
            Console.Error.WriteLine(
                "Art cast NAMES CLIPS FILE.png [SKIN...]   shows characters (or \"all\") at moments of clips: Zorla,Kelto idle,walk@0.2+0.4,jump@*7");
            return 2;
    }
}
catch (PictureException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
