namespace Vrex;

/// <summary>Opens when the player has had enough merge units of a level.</summary>
public class ReferenceFeatureMerge : ReferenceFeature
{
    public RequirementUnitLevel requirement = new();
}
