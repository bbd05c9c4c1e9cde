namespace Vrex;

/// <summary>The grades of a bonus.</summary>
public class ReferenceBonusGrades : ReferenceLevels<ReferenceBonusGrade>
{
    protected override long LevelOf(ReferenceBonusGrade item) => item.level;
}
