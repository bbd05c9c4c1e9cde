namespace Vrex;

/// <summary>Published games whose progress on a server can be compared with the saved one.</summary>
public enum ProjectName { None = 0, Brindlemoor = 1, Tarnwick = 2 }
