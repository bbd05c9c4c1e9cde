namespace Vrex;

/// <summary>When an instantiator acts by itself: never, at its creation or on its first frame.</summary>
public enum Method { None = 0, Awake = 1, Start = 2 }
