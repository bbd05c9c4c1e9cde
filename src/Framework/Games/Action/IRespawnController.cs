namespace Vrex;

/// <summary>Knows where units come back into the match.</summary>
public interface IRespawnController : IStatic;
