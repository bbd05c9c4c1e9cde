namespace Vrex;

/// <summary>One grade of a quest.</summary>
public class ReferenceQuestGrade : Reference
{
    public long level = 1;

    /// <summary>The target.</summary>
    public double amount = 1;

    public ReferenceQuestGrade() => type = ReferenceType.QuestsGrades;
}
