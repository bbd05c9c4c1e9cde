namespace ZuTools;

/// <summary>What a new animation does to those already running.</summary>
public enum Superposition { Stack = 0, Merge = 1, Break = 2 }
