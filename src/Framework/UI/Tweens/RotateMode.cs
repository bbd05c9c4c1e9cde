namespace Vrex;

/// <summary>How a rotation reaches its end value.</summary>
public enum RotateMode { Fast = 0, FastBeyond360 = 1, WorldAxisAdd = 2, LocalAxisAdd = 3 }
