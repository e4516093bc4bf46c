using Zorla.Sound;
using Zorla.Speech;

try
{
    switch (args)
    {
        case []:
            return Lines.Make("");
        case [var folder] when Directory.Exists(Path.Combine(SoundFolder.Find(), folder)):
            return Lines.Make(folder.Trim('/') + "/");
        default:
            Console.Error.WriteLine("Speech           makes every spoken line whose text, voice or words have changed");
            Console.Error.WriteLine("Speech FOLDER    only those of one folder of content/sounds");
            return 2;
    }
}
catch (SoundException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
