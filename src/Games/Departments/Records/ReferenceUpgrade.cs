namespace Vrex;

/// <summary>An improvement that a department can get.</summary>
public class ReferenceUpgrade : Reference
{
    [Saved] public Settings settings = new();
}

/// <summary>The improvements of one department.</summary>
public class ReferenceUpgrades : ReferenceList<ReferenceUpgrade>;
