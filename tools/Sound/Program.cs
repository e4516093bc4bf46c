/*
 * Finds content/sounds, reads all recipes, then lists or makes the sounds of one folder or of all.
 * The exit code is 0 when done, 1 after a SoundException and 2 after the help.
 */
using System.Diagnostics;
using Zorla.Sound;

var clock = Stopwatch.StartNew();
try
{
    var folder = SoundFolder.Find();
    var book = RecipeBook.Read(folder);
    var lists = args is ["list", ..];
    var bank = args.ElementAtOrDefault(lists ? 1 : 0) ?? "";
    // Without a folder, bank is "" and the path is content/sounds itself, so the check passes.
    if (!Directory.Exists(Path.Combine(folder, bank)))
    {
        if (!bank.StartsWith('-'))
            Console.Error.WriteLine($"There is no folder content/sounds/{bank}.\n");
        Console.Error.WriteLine("Sound              makes every sound whose recipe has changed");
        Console.Error.WriteLine("Sound FOLDER       only those of one folder of content/sounds");
        Console.Error.WriteLine("Sound list FOLDER  shows them with their length, loudness and peak; without FOLDER all of them");
        return 2;
    }
    if (lists)
    {
        SoundFolder.List(book, folder, bank);
        return 0;
    }
    var made = SoundFolder.Make(book, folder, bank);
    Console.WriteLine($"{made} of {book.Sounds(bank).Count()} sounds made in {clock.Elapsed.TotalSeconds:0.0} s");
    return 0;
}
catch (Exception problem) when (problem is SoundException || problem is AggregateException { InnerException: SoundException })
{
    // Parallel.ForEach wraps what a sound throws, so the message worth showing is the inner one.
    Console.Error.WriteLine((problem.InnerException ?? problem).Message);
    return 1;
}
