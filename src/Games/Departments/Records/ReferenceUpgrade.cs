namespace Vrex;

/// <summary>Configuration of an upgrade for a department.</summary>
public class ReferenceUpgrade : Reference
{
    /// <summary>Values that the upgrade changes. The game does not use them yet.</summary>
    [Saved] public Settings settings = new();
}

/// <summary>Configuration of all upgrades of a department.</summary>
public class ReferenceUpgrades : ReferenceList<ReferenceUpgrade>;
