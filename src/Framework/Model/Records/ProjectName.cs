namespace Vrex;

/// <summary>Published games that can have progress on a server. Only for Brindlemoor can it be compared with the local progress.</summary>
public enum ProjectName { None = 0, Brindlemoor = 1, Tarnwick = 2 }
