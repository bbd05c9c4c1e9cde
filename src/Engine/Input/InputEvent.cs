using System.Numerics;

namespace Engine;

enum InputKind { Move, Press, Release, Scroll, KeyDown, KeyUp, KeyRepeat, Type }

/// <summary>One thing that the player did: with the pointer, or with a key or letter by its number.</summary>
readonly record struct InputEvent(InputKind Kind, Vector2 Vector = default, int Number = 0)
{
    internal bool IsButton => Kind is InputKind.Press or InputKind.Release;
}
