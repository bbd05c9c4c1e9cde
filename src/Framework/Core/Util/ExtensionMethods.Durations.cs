namespace Vrex;

public static partial class ExtensionMethods
{
    /// <summary>Seconds as on a clock: "01:15", and with hours "01:01:15".</summary>
    public static string ToTime(double value)
    {
        var seconds = (long)value;
        var minutes = $"{seconds % 3600 / 60:00}:{seconds % 60:00}";
        return seconds >= 3600 ? $"{seconds / 3600:00}:{minutes}" : minutes;
    }
}
