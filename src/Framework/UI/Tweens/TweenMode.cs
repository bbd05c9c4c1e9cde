namespace Vrex;

/// <summary>Whether a tween comes back to its start.</summary>
public enum TweenMode { PingPong = 0, OneWay = 1 }
