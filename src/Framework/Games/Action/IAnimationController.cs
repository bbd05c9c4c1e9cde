namespace Vrex;

/// <summary>Spares the animations of what is far away.</summary>
public interface IAnimationController : IStatic;
