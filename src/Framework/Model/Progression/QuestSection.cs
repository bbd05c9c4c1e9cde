namespace Vrex;

/// <summary>The list in which a quest is shown.</summary>
public enum QuestSection { DailyQuests = 0, Achievements = 1 }
