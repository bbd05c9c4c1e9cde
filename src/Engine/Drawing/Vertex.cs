using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// A corner of a quad: its place in the window's pixels, y up, its place in the atlas page from 0 to 1, y down,
/// and its premultiplied colour, red in the lowest byte. An opacity of 0 with colour adds light.
/// </summary>
[StructLayout(LayoutKind.Sequential)]
readonly record struct Vertex(Vector2 Place, Vector2 Texture, uint Color);
