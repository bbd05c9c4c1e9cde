namespace Vrex;

/// <summary>Part of the game that has to be unlocked. Without a condition of its own, it is unlocked by a reward.</summary>
public class ReferenceFeature : Reference
{
    public ReferenceFeature() => type = ReferenceType.Features;
}

/// <summary>All features of a game that have to be unlocked.</summary>
public class ReferenceFeatures : ReferenceList<ReferenceFeature>;

/// <summary>Feature that is unlocked when a saved number reaches a target.</summary>
public class ReferenceFeatureLong : ReferenceFeature
{
    /// <summary>Reference to the saved number that unlocks the feature.</summary>
    public ReferenceGetter dataLong = new();

    /// <summary>Value at which the feature is unlocked.</summary>
    public long target = 1;
}

/// <summary>All features of a game that are unlocked by saved numbers.</summary>
public class ReferenceFeaturesLong : ReferenceList<ReferenceFeatureLong>;

/// <summary>Feature that is unlocked when the player has obtained enough merge units of a level.</summary>
public class ReferenceFeatureMerge : ReferenceFeature
{
    public RequirementUnitLevel requirement = new();
}

/// <summary>All features of a game that are unlocked by merge units.</summary>
public class ReferenceFeaturesMerge : ReferenceList<ReferenceFeatureMerge>;
