using System.Globalization;

namespace Vrex;

/// <summary>What a box can hold, and how often it does compared with the others.</summary>
public class CaseItemGenerationSettings : Reference, IDerived
{
    /// <summary>Of the unit.</summary>
    public long level = 1;
    public long weight = 1;

    public long Level => level;
    public long Weight => weight;

    public override Dictionary<string, object?> Serialize() => new(base.Serialize()) { ["level"] = level, ["weight"] = weight };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        level = dictionary.Extract<long>("level");
        weight = dictionary.Extract<long>("weight");
        Derive();
    }

    public void Derive() => name = id = string.Create(CultureInfo.InvariantCulture, $"Unit {level} = {weight}");
}
