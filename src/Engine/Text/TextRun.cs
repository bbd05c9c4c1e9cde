namespace Engine;

/// <summary>A stretch of a text that is set in one way. Without a colour of its own it has that of the text.</summary>
readonly record struct TextRun(int Start, int Length, float Size, bool Bold, bool Italic = false, Color? Color = null);
