namespace Vrex;

/// <summary>Finds ways around obstacles.</summary>
public interface INavigation : IStatic;
