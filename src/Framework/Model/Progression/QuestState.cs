namespace Vrex;

/// <summary>How far a quest is.</summary>
public enum QuestState { Started = 0, Completed = 1, Collected = 2 }
