namespace Vrex.FARM;

/// <summary>One level of the silo.</summary>
public class ReferenceSilo : Reference
{
    /// <summary>The minutes of income that it holds, and how many of them the level before did not.</summary>
    [Saved] public long period = 1, delta = 1;

    /// <summary>Whether the silo gets its next picture with it.</summary>
    [Saved] public bool levelUp;
    [Saved] public ReferencePriceResource price = new();

    public ReferenceSilo() => type = ReferenceType.Silos;
}

/// <summary>The levels of the silo, from the first.</summary>
public class ReferenceSilos : ReferenceList<ReferenceSilo>
{
    /// <summary>The pictures are named so, with "_1" for the first grade.</summary>
    public string siloIconsPath = "";
}
