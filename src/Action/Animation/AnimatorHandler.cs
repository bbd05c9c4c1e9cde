namespace Vrex;

/// <summary>A soldier's stance.</summary>
public enum AnimationState { Normal = 0, Guard = 1 }
