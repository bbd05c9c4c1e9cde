namespace Vrex;

/// <summary>What drives a continuous sound.</summary>
public enum SoundContinuousType { None = 0 }
