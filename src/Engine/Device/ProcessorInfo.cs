using System.Globalization;

namespace Engine;

/// <summary>Reads the list that Linux keeps of its processors: lines of "name : value".</summary>
static class ProcessorInfo
{
    const string List = "/proc/cpuinfo";

    public static string? Find(string name) =>
        !File.Exists(List) ? null
        : File.ReadLines(List).FirstOrDefault(line => line.StartsWith(name, StringComparison.Ordinal))?.Split(':', 2)[^1].Trim();

    public static int FindNumber(string name) =>
        double.TryParse(Find(name), CultureInfo.InvariantCulture, out var number) ? (int)number : 0;
}
