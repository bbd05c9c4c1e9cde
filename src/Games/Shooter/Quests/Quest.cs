namespace Vrex.QUESTS;

/// <summary>Something that the player may be asked to do, as it is authored.</summary>
public class Quest : IQuest
{
    public int ID { get; set; } = -1;
    public QuestView view = new();
    public QuestData data = new();
    public int[] subQuests = [];

    public string Name => view.Name;
    public string Description => view.Description;
    public string Icon => view.Icon;
    public UIItemType ItemType => UIItemType.ItemQuest;
    public bool IsActive { get; set; }
}

/// <summary>A quest, as a list shows it.</summary>
public interface IQuest : IEntity
{
    bool IsActive { get; set; }
}

/// <summary>What the player reads and sees of a quest.</summary>
public class QuestView
{
    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Icon { get; set; } = "";
}

/// <summary>What a quest asks, and of what.</summary>
public class QuestData
{
    public QuestType type;
    public string[] targets = [];
}

public enum QuestType { None = 0, Move = 1, Attack = 2, Defence = 3, Speech = 4, Interact = 5, Take = 6, Survive = 7, Complex = 8 }

/// <summary>Marks what a quest may depend on.</summary>
public class Condition;

public enum ConditionType;

/// <summary>Marks what may limit a quest's time.</summary>
public interface ITimer;
