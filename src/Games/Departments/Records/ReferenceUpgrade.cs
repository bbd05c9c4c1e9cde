namespace Vrex;

/// <summary>Configuration of an upgrade for a department.</summary>
public class ReferenceUpgrade : Reference
{
    [Saved] public Settings settings = new();
}

/// <summary>Configuration of all upgrades of a department.</summary>
public class ReferenceUpgrades : ReferenceList<ReferenceUpgrade>;
