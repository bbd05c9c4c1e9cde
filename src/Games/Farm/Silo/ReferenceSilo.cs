namespace Vrex.FARM;

/// <summary>One level of the silo.</summary>
public class ReferenceSilo : Reference
{
    /// <summary>The minutes of income that it holds, and how many of them the level before did not.</summary>
    public long period = 1, delta = 1;

    /// <summary>Whether the silo gets its next picture with it.</summary>
    public bool levelUp;
    public ReferencePriceResource price = new();

    public ReferenceSilo() => type = ReferenceType.Silos;

    public override Dictionary<string, object?> Serialize() =>
        new(base.Serialize()) { ["delta"] = delta, ["period"] = period, ["price"] = price.Serialize(), ["levelUp"] = levelUp };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        delta = dictionary.Extract<long>("delta");
        period = dictionary.Extract<long>("period");
        price = new(dictionary.Extract<Dictionary<string, object?>>("price"));
        levelUp = dictionary.Extract<bool>("levelUp");
    }
}

/// <summary>The levels of the silo, from the first.</summary>
public class ReferenceSilos : ReferenceList<ReferenceSilo>
{
    /// <summary>The pictures are named so, with "_1" for the first grade.</summary>
    public string siloIconsPath = "";
}
