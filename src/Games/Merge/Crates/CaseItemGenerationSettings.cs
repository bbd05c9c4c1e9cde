using System.Globalization;

namespace Vrex;

/// <summary>What a box can hold, and how often it does compared with the others.</summary>
public class CaseItemGenerationSettings : Reference, IDerived
{
    /// <summary>Of the unit.</summary>
    [Saved] public long level = 1;
    [Saved] public long weight = 1;

    public long Level => level;
    public long Weight => weight;

    public void Derive() => name = id = string.Create(CultureInfo.InvariantCulture, $"Unit {level} = {weight}");
}
