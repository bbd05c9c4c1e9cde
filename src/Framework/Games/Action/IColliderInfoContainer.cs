namespace Vrex;

/// <summary>Knows, beyond the owner of a collider, what else is to be said about it.</summary>
public interface IColliderInfoContainer : ICollidersContainer;
