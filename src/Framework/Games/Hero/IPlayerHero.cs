namespace Vrex;

/// <summary>The hero.</summary>
public interface IPlayerHero : IStatic;
