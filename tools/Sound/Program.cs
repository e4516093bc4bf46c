using System.Diagnostics;
using Zorla.Sound;

var clock = Stopwatch.StartNew();
try
{
    var folder = SoundFolder.Find();
    var book = RecipeBook.Read(folder);
    switch (args)
    {
        case []:
            var made = SoundFolder.Make(book, folder);
            Console.WriteLine($"{made} of {book.Recipes.Count(recipe => !recipe.IsIngredient)} sounds made in {clock.Elapsed.TotalSeconds:0.0} s");
            return 0;
        case ["list"]:
            SoundFolder.List(book, folder);
            return 0;
        default:
            Console.Error.WriteLine("Sound         makes every sound whose recipe has changed");
            Console.Error.WriteLine("Sound list    shows all sounds with their length, loudness and peak");
            return 2;
    }
}
catch (Exception problem) when (problem is SoundException || problem is AggregateException { InnerException: SoundException })
{
    Console.Error.WriteLine((problem.InnerException ?? problem).Message);
    return 1;
}
