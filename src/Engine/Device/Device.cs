using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What the games ask and want of the machine they run on.</summary>
public static class Device
{
    static readonly string[] softwareDevices = ["llvmpipe", "softpipe", "software", "Basic Render"];

    static Device() => Game.Resetting += () => QuitRequested = false;

    public static DeviceKind Kind { get; } =
        OperatingSystem.IsBrowser() ? DeviceKind.Browser
        : OperatingSystem.IsAndroid() || OperatingSystem.IsIOS() ? DeviceKind.Phone
        : DeviceKind.Desktop;

    /// <summary>A plain word that can stand in a path: content packages are kept apart by it.</summary>
    public static string Platform { get; } =
        OperatingSystem.IsWindows() ? "Windows" : OperatingSystem.IsMacOS() ? "MacOS" : OperatingSystem.IsLinux() ? "Linux" : "Other";

    public static string Processor { get; } = ProcessorInfo.Find("model name") ?? RuntimeInformation.ProcessArchitecture.ToString();

    /// <summary>In MHz; 0 where the system does not tell.</summary>
    public static int ProcessorFrequency { get; } = ProcessorInfo.FindNumber("cpu MHz");

    /// <summary>Name of the graphics device. The window fills it in.</summary>
    public static string Graphics { get; set; } = "none";

    /// <summary>There is no graphics card, and the processor draws: every pixel costs.</summary>
    public static bool DrawsInSoftware => Array.Exists(softwareDevices, static name => Graphics.Contains(name, StringComparison.OrdinalIgnoreCase));

    /// <summary>In bytes.</summary>
    public static long Memory => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes;

    /// <summary>What the program holds of it.</summary>
    public static long MemoryInUse => Environment.WorkingSet;

    /// <summary>The user's language as a culture's name: "de-AT", or "en" if the system names none.</summary>
    public static string Language => SystemLanguage.Find(Environment.GetEnvironmentVariable);

    public static string Version { get; } = typeof(Device).Assembly.GetName().Version!.ToString(3);

    public static Clipboard Clipboard { get; set; } = new();

    /// <summary>Set by whoever wants the program to end; the frame loop ends after the frame.</summary>
    public static bool QuitRequested { get; set; }

    /// <summary>Shows a web page in the user's browser. Anything but a web address is refused.</summary>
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
            // The system picks the program; no command line is put together.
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
