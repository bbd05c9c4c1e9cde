namespace Vrex.FARM;

/// <summary>One level of the silo.</summary>
public class ReferenceSilo : Reference
{
    /// <summary>How many minutes of income more it holds than the level before.</summary>
    [Saved] public long delta = 1;

    /// <summary>The minutes of income that it holds.</summary>
    [Saved] public long period = 1;
    [Saved] public ReferencePriceResource price = new();

    /// <summary>Whether the silo gets its next picture with it.</summary>
    [Saved] public bool levelUp;

    public ReferenceSilo() => type = ReferenceType.Silos;
}

/// <summary>The levels of the silo, from the first.</summary>
public class ReferenceSilos : ReferenceList<ReferenceSilo>
{
    /// <summary>The pictures are named so, with "_1" for the first grade.</summary>
    public string siloIconsPath = "";
}
