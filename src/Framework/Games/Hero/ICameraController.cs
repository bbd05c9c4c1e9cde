namespace Vrex;

/// <summary>The camera that follows the hero.</summary>
public interface ICameraController : IStatic;
