using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>
/// Finds the user's language in environment variables. Windows and macOS set none for a program that is started by a double
/// click, so they are asked. The .NET runtime doesn't know the language, since it runs without cultures.
/// </summary>
static unsafe partial class SystemLanguage
{
    const string Unnamed = "en";

    /// <summary>Number in the Windows API for languages in the form "de-AT", and a length that is enough for all languages of a user.</summary>
    const int ByName = 8, MaxLength = 1000;

    /// <summary>The environment variables that can contain the language. The first one that is set counts.</summary>
    static readonly string[] variables = ["LC_ALL", "LC_MESSAGES", "LANG"];

    /// <summary>Returns the language as a culture name such as "de-AT", or "en" if the system doesn't tell.</summary>
    /// <param name="variable">Returns the value of an environment variable.</param>
    public static string Find(Func<string, string?> variable)
    {
        var locale = variables.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value)) ?? AskSystem();
        var name = locale.Split('.', '@')[0].Replace('_', '-');
        return name is "" or "C" or "POSIX" ? Unnamed : name;
    }

    static string AskSystem() =>
        OperatingSystem.IsWindows() ? AskWindows()
        : OperatingSystem.IsMacOS() ? AskMacOS()
        : "";

    static string AskWindows()
    {
        var length = MaxLength;
        var names = stackalloc char[length];
        // Each name ends with a zero, so only the first one is read.
        return GetUserPreferredUILanguages(ByName, out _, names, ref length) ? new(names) : "";
    }

    /// <summary>Reads the user's list of languages, such as ("de-AT", "en-GB"), and returns the first one.</summary>
    static string AskMacOS()
    {
        try
        {
            using var settings = Process.Start(new ProcessStartInfo("defaults", "read -g AppleLanguages") { RedirectStandardOutput = true })!;
            return LanguageName().Match(settings.StandardOutput.ReadToEnd()).Value;
        }
        catch (Win32Exception) { return ""; }
    }

    [GeneratedRegex(@"[\w-]+")]
    private static partial Regex LanguageName();

    [DllImport("kernel32.dll")]
    static extern bool GetUserPreferredUILanguages(int form, out int count, char* names, ref int length);
}
