namespace Engine.Synth;

/// <summary>One word of a line, and how many white keys higher it is played.</summary>
readonly record struct Token(string Text, int Shift);
