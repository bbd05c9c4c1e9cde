namespace Vrex;

/// <summary>A part of the game that opens at some point. A plain one is opened by a reward.</summary>
public class ReferenceFeature : Reference
{
    public ReferenceFeature() => type = ReferenceType.Features;
}

/// <summary>All parts of a game that open one by one.</summary>
public class ReferenceFeatures : ReferenceList<ReferenceFeature>;

/// <summary>Opens when one of the player's numbers reaches a target.</summary>
public class ReferenceFeatureLong : ReferenceFeature
{
    public ReferenceGetter dataLong = new();
    public long target = 1;
}

/// <summary>The same for a game whose parts open with the player's numbers.</summary>
public class ReferenceFeaturesLong : ReferenceList<ReferenceFeatureLong>;

/// <summary>Opens when the player has had enough merge units of a level.</summary>
public class ReferenceFeatureMerge : ReferenceFeature
{
    public RequirementUnitLevel requirement = new();
}

/// <summary>Those that open with merged units.</summary>
public class ReferenceFeaturesMerge : ReferenceList<ReferenceFeatureMerge>;
