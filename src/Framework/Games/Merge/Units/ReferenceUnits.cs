namespace Vrex;

/// <summary>The chain of merge units.</summary>
public class ReferenceUnits : ReferenceLevels<ReferenceUnit>
{
    protected override long LevelOf(ReferenceUnit item) => item.level;
}
