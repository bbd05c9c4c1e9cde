namespace Vrex;

/// <summary>Definition of a saved whole number, such as a counter or a remote setting.</summary>
public class ReferenceLong : ReferenceBase
{
    [Saved] public long defaultValue;

    /// <summary>Text key in which {0} is replaced by the value and {1} by the maximum.</summary>
    public string description = "";

    /// <summary>Maximum of the value; 0 or less for no maximum.</summary>
    public long maxValue = -1;

    public ReferenceLong() => type = ReferenceType.Longs;
}

/// <summary>Definitions of all saved whole numbers.</summary>
public class ReferenceLongs : ReferenceList<ReferenceLong>;
