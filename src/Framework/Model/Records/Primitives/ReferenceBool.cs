namespace Vrex;

/// <summary>A setting or a one-time switch, such as "bools.privacyPolicy".</summary>
public class ReferenceBool : ReferenceBase
{
    [Saved] public bool defaultValue;

    public ReferenceBool() => type = ReferenceType.Bools;
}

/// <summary>All switches that the game keeps.</summary>
public class ReferenceBools : ReferenceList<ReferenceBool>;
