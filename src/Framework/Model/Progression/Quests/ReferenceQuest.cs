namespace Vrex;

/// <summary>A goal in grades, each with its own target and reward.</summary>
public abstract class ReferenceQuest : Reference
{
    public ReferenceQuestGrades grades = new();

    protected ReferenceQuest() => type = ReferenceType.Quests;
}
