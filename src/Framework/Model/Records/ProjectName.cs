namespace Vrex;

/// <summary>The published games whose server progress can be compared.</summary>
public enum ProjectName { None = 0, Brindlemoor = 1, Tarnwick = 2 }
