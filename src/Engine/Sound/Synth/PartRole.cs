namespace Engine.Synth;

/// <summary>What a player's line contains: a melody, a pattern of chords, a bass pattern or a drum pattern.</summary>
enum PartRole { Tune, Chords, Bass, Beats }
