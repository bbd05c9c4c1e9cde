namespace Vrex;

/// <summary>What an audio source is for.</summary>
public enum AudioSourceType { None = -1, Interface = 0, Music = 1, Speech = 2, Sound3D = 3 }
