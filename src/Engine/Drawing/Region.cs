using System.Numerics;

namespace Engine;

/// <summary>Where something lies in the atlas: its page, its upper left pixel and its size. It counts until the atlas is emptied.</summary>
readonly record struct Region(int Page, int X, int Y, int Width, int Height, int Filling)
{
    /// <summary>From a place in the picture, (0, 0) at its lower left and (1, 1) at its upper right, to one in the page.</summary>
    internal Vector2 TextureAt(Vector2 place) =>
        new Vector2(X + place.X * Width, Y + (1 - place.Y) * Height) / Atlas.PageSize;
}
