/*
 * Starts a program, waits for its end and turns a failed start or an exit code other than 0 into a
 * SoundException.
 */
using System.Diagnostics;

namespace Zorla.Sound;

/// <summary>Runs the programs that this tool leaves the special work to.</summary>
static class Shell
{
    public static void Run(string program, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        Process process;
        try
        {
            process = Process.Start(start)!;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            throw new SoundException(program, "this program is missing; content/sounds/README.md names the packages to install");
        }
        using (process)
        {
            // Both streams are drained at the same time; otherwise the program could block on a
            // full pipe while this waits for the other.
            var errors = process.StandardError.ReadToEndAsync();
            process.StandardOutput.ReadToEnd();
            process.WaitForExit();
            if (process.ExitCode != 0)
                throw new SoundException(program, errors.Result.Trim());
        }
    }
}
