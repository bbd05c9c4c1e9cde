namespace Vrex;

/// <summary>Builds the levels of the hero game.</summary>
public interface ILevelController : IStatic;
