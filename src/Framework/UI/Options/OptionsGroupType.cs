namespace Vrex;

/// <summary>The tabs of the settings.</summary>
public enum OptionsGroupType { Empty = -1, Game = 0, Sound = 1, Video = 2, About = 3, Controls = 4 }
