namespace Vrex;

/// <summary>Finds what a collider belongs to.</summary>
public interface ICollidersContainer : IStatic;
