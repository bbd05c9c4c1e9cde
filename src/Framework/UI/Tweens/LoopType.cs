namespace Vrex;

/// <summary>How a tween goes on after its first round.</summary>
public enum LoopType { Restart = 0, Yoyo = 1, Incremental = 2 }
