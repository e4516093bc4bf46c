using Zorla.Sound;

try
{
    switch (args)
    {
        default:
            Console.Error.WriteLine("Speech        says every line that has changed");
            return 2;
    }
}
catch (SoundException problem)
{
    Console.Error.WriteLine(problem.Message);
    return 1;
}
