namespace Vrex;

/// <summary>How a projectile flies.</summary>
public enum ShellType { None = 0, Missile = 1, Grenade = 2, Bullet = 3, PhysicsGrenade = 4 }
