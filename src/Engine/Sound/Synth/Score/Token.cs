namespace Engine.Synth;

/// <summary>A word of a melody or pattern, and the number of white keys by which it is moved up.</summary>
readonly record struct Token(string Text, int Shift);
