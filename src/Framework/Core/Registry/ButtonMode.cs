namespace Vrex;

/// <summary>What happened to a button.</summary>
public enum ButtonMode { Down = 0, Press = 1, Up = 2 }
