using Engine.Synth;

namespace Engine;

/// <summary>A piece of music made from a recipe. It goes on until it is stopped.</summary>
sealed class MusicPiece(string name, PieceRecipe recipe, Orchestra orchestra) : SoundClip(name)
{
    internal override ISoundStream Open() => new MusicStream(this, () => new Music(recipe, orchestra));
}
