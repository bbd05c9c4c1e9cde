namespace Vrex;

/// <summary>The improvements of one department.</summary>
public class ReferenceUpgrades : ReferenceList<ReferenceUpgrade>;
