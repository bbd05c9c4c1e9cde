namespace Vrex;

/// <summary>A prop that does harm: it listens for its own destruction.</summary>
public interface IDamageableObject : ISubscriber;

/// <summary>How a prop does harm.</summary>
public enum InteractDamageType { None = 0, Explosion = 1, StaticCollision = 2, DynamicCollision = 3 }
