namespace Engine;

/// <summary>Where something lies in the atlas: its page, its upper left pixel and its size. It counts until the atlas is emptied.</summary>
readonly record struct Region(int Page, int X, int Y, int Width, int Height, int Filling);
