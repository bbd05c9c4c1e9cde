namespace Vrex;

/// <summary>Definition of a saved yes-or-no value, such as "bools.privacyPolicy".</summary>
public class ReferenceBool : ReferenceBase
{
    [Saved] public bool defaultValue;

    public ReferenceBool() => type = ReferenceType.Bools;
}

/// <summary>Definitions of all saved yes-or-no values.</summary>
public class ReferenceBools : ReferenceList<ReferenceBool>;
