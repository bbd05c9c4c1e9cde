using System.Globalization;

namespace Vrex;

/// <summary>What a box can hold, and how often it does compared with the others.</summary>
public class CaseItemGenerationSettings : Reference, ILoadListener
{
    /// <summary>Of the unit.</summary>
    [Saved] public long Level { get; set; } = 1;
    [Saved] public long Weight { get; set; } = 1;

    public void OnLoaded() => name = id = string.Create(CultureInfo.InvariantCulture, $"Unit {Level} = {Weight}");
}
