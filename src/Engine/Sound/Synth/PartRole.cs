namespace Engine.Synth;

/// <summary>How a player reads the lines that are written for them.</summary>
enum PartRole { Tune, Chords, Bass, Beats }
