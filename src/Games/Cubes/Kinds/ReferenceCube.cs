namespace Vrex;

/// <summary>One kind of cube.</summary>
public class ReferenceCube : Reference
{
    /// <summary>Whether it is the chosen one until the player chooses.</summary>
    public bool IsDefault { get; set; }

    public ReferenceCube() => type = ReferenceType.Cubes;
}

/// <summary>The kinds of cube that there are.</summary>
public class ReferenceCubes : ReferenceList<ReferenceCube>;
