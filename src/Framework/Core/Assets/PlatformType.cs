namespace Vrex;

/// <summary>The kinds of device the game runs on.</summary>
public enum PlatformType { None = 0, Standalone = 1, WebGL = 2, Mobile = 3 }
