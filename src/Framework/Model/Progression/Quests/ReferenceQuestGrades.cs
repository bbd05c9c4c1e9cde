namespace Vrex;

/// <summary>The grades of a quest.</summary>
public class ReferenceQuestGrades : ReferenceLevels<ReferenceQuestGrade>
{
    protected override long LevelOf(ReferenceQuestGrade item) => item.level;
}
