namespace Vrex;

/// <summary>The same for the merge game.</summary>
public class ReferenceFeaturesMerge : ReferenceList<ReferenceFeatureMerge>;
