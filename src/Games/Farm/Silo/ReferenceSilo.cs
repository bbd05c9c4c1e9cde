namespace Vrex.FARM;

/// <summary>Content record of a level of the silo.</summary>
public class ReferenceSilo : Reference
{
    /// <summary>Additional minutes of income that this level can store, compared with the previous one.</summary>
    [Saved] public long delta = 1;

    /// <summary>Minutes of income that this level can store.</summary>
    [Saved] public long period = 1;
    [Saved] public ReferencePriceResource price = new();

    /// <summary>Whether the silo gets its next picture with this level.</summary>
    [Saved] public bool levelUp;

    public ReferenceSilo() => type = ReferenceType.Silos;
}

/// <summary>All levels of the silo, in order.</summary>
public class ReferenceSilos : ReferenceList<ReferenceSilo>
{
    /// <summary>Path of the silo's pictures without their numbers. The first one ends with "_1".</summary>
    public string siloIconsPath = "";
}
