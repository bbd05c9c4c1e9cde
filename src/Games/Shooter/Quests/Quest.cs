namespace Vrex.QUESTS;

/// <summary>A quest, with its texts and tasks.</summary>
public class Quest : IQuest
{
    public int ID { get; set; } = -1;

    public QuestView view = new();
    public QuestData data = new();

    /// <summary>Ids of the quests that are part of this one.</summary>
    public int[] subQuests = [];

    public string Name => view.Name;
    public string Description => view.Description;
    public string Icon => view.Icon;
    public UIItemType ItemType => UIItemType.ItemQuest;
    public bool IsActive { get; set; }
}

/// <summary>A quest as shown in a list.</summary>
public interface IQuest : IEntity
{
    bool IsActive { get; set; }
}

/// <summary>Texts and picture of a quest.</summary>
public class QuestView
{
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
}

/// <summary>The task of a quest.</summary>
public class QuestData
{
    public QuestType type;

    /// <summary>What the task is about, for example the units to attack.</summary>
    public string[] targets = [];
}

public enum QuestType { None = 0, Move = 1, Attack = 2, Defence = 3, Speech = 4, Interact = 5, Take = 6, Survive = 7, Complex = 8 }

/// <summary>Marker for a condition of a quest. Not used yet.</summary>
public class Condition;

public enum ConditionType;

/// <summary>Marker for a time limit of a quest. Not used yet.</summary>
public interface ITimer;
