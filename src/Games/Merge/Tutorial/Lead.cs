namespace Vrex;

/// <summary>What the player is to do next: press one thing, or drag it onto another.</summary>
record struct Lead(Transform From, Transform? To = null);
