/*
 * Passes a text that reads as a web address to the system's default program for it; failures are
 * only logged, so the caller learns nothing of them.
 */
using System.ComponentModel;
using System.Diagnostics;
using Engine;
using KVT.VornPlatform.Core;

namespace KVT.VornPlatform.Bridge;

/// <summary>The computer's own web browser. Only grown-ups get there, through the gate.</summary>
public static class Browser
{
    public static void Open(string url)
    {
        if (WebAddress.Read(url) is not { } address)
        {
            Log.Warning($"\"{url}\" is no web address and was not opened.");
            return;
        }
        try
        {
            // Without UseShellExecute the address would be taken for a program's file name.
            Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true })?.Dispose();
        }
        catch (Exception error) when (error is Win32Exception or InvalidOperationException)
        {
            Log.Error($"No browser could be opened for {address}: {error.Message}");
        }
    }
}
