namespace Vrex;

/// <summary>One level of the chain of merge units.</summary>
public class ReferenceUnit : Reference
{
    /// <summary>Counted from 1.</summary>
    public long level;

    /// <summary>The picture of a unit that the player has not had yet.</summary>
    public string iconHidden = "";

    public ReferenceUnit() => type = ReferenceType.Units;
}
