namespace Vrex;

/// <summary>Configuration of a kind of cube.</summary>
public class ReferenceCube : Reference
{
    /// <summary>Whether this kind is chosen for a new player.</summary>
    public bool IsDefault { get; set; }

    public ReferenceCube() => type = ReferenceType.Cubes;
}

/// <summary>Configuration of all kinds of cubes.</summary>
public class ReferenceCubes : ReferenceList<ReferenceCube>;
