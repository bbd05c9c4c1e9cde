using System.Globalization;

namespace Engine;

/// <summary>Reads properties of the processor from a file that Linux provides.</summary>
static class ProcessorInfo
{
    const string List = "/proc/cpuinfo";

    /// <summary>Returns the value of a property of the first processor, or null if unknown.</summary>
    public static string? Find(string name) =>
        !File.Exists(List) ? null
        : File.ReadLines(List).FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();

    /// <summary>Returns the value of a numeric property without its decimals, or 0 if unknown.</summary>
    public static int FindNumber(string name) =>
        double.TryParse(Find(name), CultureInfo.InvariantCulture, out var number) ? (int)number : 0;
}
