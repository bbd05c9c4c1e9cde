using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Information about the machine and the operating system, and access to clipboard and browser.</summary>
public static class Device
{
    static readonly string[] softwareDevices = ["llvmpipe", "softpipe", "software", "Basic Render"];

    static Device() => Game.Resetting += () => QuitRequested = KeepsScreenOn = false;

    /// <summary>Whether the program runs on a desktop computer, a phone or in a browser.</summary>
    public static DeviceKind Kind { get; } =
        OperatingSystem.IsBrowser() ? DeviceKind.Browser
        : OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? DeviceKind.Phone
        : DeviceKind.Desktop;

    /// <summary>Name of the operating system: "Windows", "MacOS", "Linux" or "Other". Used as a folder name for content packages.</summary>
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : OperatingSystem.IsLinux() ? "Linux" : "Other";

    /// <summary>Name of the processor, or of its architecture if the system doesn't tell the name.</summary>
    public static string Processor { get; } = ProcessorInfo.Find("model name") ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>Clock speed of the processor in MHz; 0 if unknown.</summary>
    public static int ProcessorFrequency { get; } = ProcessorInfo.FindNumber("cpu MHz");

    /// <summary>Name of the graphics device; "none" until the window has set it.</summary>
    public static string Graphics { get; set; } = "none";

    /// <summary>Whether the processor draws the picture because there is no graphics card. Every drawn pixel is then expensive.</summary>
    public static bool DrawsInSoftware => Array.Exists(softwareDevices, static name => Graphics.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>Memory available to the program, in bytes.</summary>
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>Memory that the program uses, in bytes.</summary>
    public static long MemoryInUse => Environment.WorkingSet;

    /// <summary>The user's language as a culture name such as "de-AT"; "en" if the system doesn't tell.</summary>
    public static string Language => SystemLanguage.Find(Environment.GetEnvironmentVariable);

    /// <summary>Version of the program, as three numbers such as "1.2.0".</summary>
    public static string Version { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    public static Clipboard Clipboard { get; set; } = new();

    /// <summary>Whether the program should end after the current frame. Can be set from anywhere.</summary>
    public static bool QuitRequested { get; set; }

    /// <summary>
    /// Whether the screen stays on when the player does nothing for a while. Has an effect on Windows and on Linux
    /// desktops, while the window has the focus.
    /// </summary>
    public static bool KeepsScreenOn { get; set; }

    /// <summary>Opens a web page in the user's browser. Returns false if the address is no web address or no browser was found.</summary>
    public static bool OpenUrl(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || (uri.Scheme != Uri.UriSchemeHttps && uri.Scheme != Uri.UriSchemeHttp))
        {
            Log.Warning($"\"{address}\" is no web address");
            return false;
        }
        return Open(uri);
    }

    static bool Open(Uri page)
    {
        try
        {
            // The system chooses the program. No command line is composed, so the address can't inject one.
            using var browser = Process.Start(new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true });
            return true;
        }
        catch (Win32Exception)
        {
            Log.Warning($"No program was found that opens {page}");
            return false;
        }
    }
}

public enum DeviceKind { Desktop, Phone, Browser }
