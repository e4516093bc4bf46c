/*
 * Picks the command from the arguments and returns its exit code: 2 for arguments it can't use, 1
 * for a SoundException, otherwise what the command returns.
 */
using Zorla.Sound;
using Zorla.Speech;

try
{
    switch (args)
    {
        case []:
            return Lines.Make("");
        case ["hear"]:
            return await Hearing.Hear("");
        case ["hear", var folder]:
            // One slash at the end, however the folder was typed, so that the name can't match the
            // start of a longer one.
            return await Hearing.Hear(folder.Trim('/') + "/");
        case [var folder] when Directory.Exists(Path.Combine(SoundFolder.Find(), folder)):
            return Lines.Make(folder.Trim('/') + "/");
        default:
            // Only a lone word can be a mistyped folder; after an option such as "-x" the usage
            // alone is shown.
            if (args is [var missing] && !missing.StartsWith('-'))
                Console.Error.WriteLine($"There is no folder content/sounds/{missing}.\n");
            Console.Error.WriteLine("Speech           makes every spoken line whose text, voice or words have changed");
            Console.Error.WriteLine("Speech FOLDER    only those of one folder of content/sounds");
            Console.Error.WriteLine(
                "Speech hear ...  listens to all lines, or to those of a folder, and tells which are hard to understand");
            return 2;
    }
}
catch (SoundException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
