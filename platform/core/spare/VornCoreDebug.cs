/*
 * Writes messages to the console in two layers, each with its own switches. Calls to the plain
 * methods stay in when the calling code is built with DEV_ENV or STAGING_ENV, and these pass on to
 * the Conditional ones, whose calls from here depend on the LOG switches in the build of the core.
 * A plain call prints only when both are set. Where a call is left out, its arguments are not
 * evaluated either, so nothing may rely on their side effects.
 */
using System.Diagnostics;

namespace KVT.VornPlatform.Core;

/// <summary>Console output of the core whose calls are compiled in only under the build switches named here.</summary>
public static class VornCoreDebug
{
    [Conditional("DEV_ENV"), Conditional("STAGING_ENV")]
    public static void Log(object? message) => ConditionalLog(message);

    [Conditional("LOG_ALL")]
    public static void ConditionalLog(object? message) => Console.WriteLine(message);

    [Conditional("STAGING_ENV"), Conditional("DEV_ENV")]
    public static void LogFormat(string format, params object?[] parameters) => ConditionalLogFormat(format, parameters);

    [Conditional("LOG_ALL")]
    public static void ConditionalLogFormat(string format, params object?[] parameters) =>
        Console.WriteLine(Fill(format, parameters));

    [Conditional("STAGING_ENV"), Conditional("DEV_ENV")]
    public static void LogError(string format, params object?[] parameters) => ConditionalLogError(format, parameters);

    /// <summary>
    /// Errors also appear under the warning switch, since any one of several Conditional attributes
    /// suffices.
    /// </summary>
    [Conditional("LOG_ERROR"), Conditional("LOG_WARNING"), Conditional("LOG_ALL")]
    public static void ConditionalLogError(string format, params object?[] parameters) =>
        WriteInColour(ConsoleColor.Red, "Error: " + Fill(format, parameters));

    [Conditional("STAGING_ENV"), Conditional("DEV_ENV")]
    public static void LogWarning(string format, params object?[] parameters) => ConditionalLogWarning(format, parameters);

    [Conditional("LOG_WARNING"), Conditional("LOG_ALL")]
    public static void ConditionalLogWarning(string format, params object?[] parameters) =>
        WriteInColour(ConsoleColor.DarkYellow, "Warning: " + Fill(format, parameters));

    /// <summary>
    /// Without parameters the text is left unformatted, so braces in it cannot raise a
    /// FormatException.
    /// </summary>
    static string Fill(string format, object?[] parameters) =>
        parameters.Length == 0 ? format : string.Format(format, parameters);

    static void WriteInColour(ConsoleColor colour, string line)
    {
        Console.ForegroundColor = colour;
        Console.WriteLine(line);
        Console.ForegroundColor = ConsoleColor.White;
    }
}
