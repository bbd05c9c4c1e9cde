namespace Vrex;

/// <summary>Marks a player of a match.</summary>
public interface IPlayer;
