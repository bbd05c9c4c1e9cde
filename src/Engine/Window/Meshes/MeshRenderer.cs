using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Sends lists of meshes to the graphics device: one draw call for all copies of a kind.</summary>
sealed unsafe class MeshRenderer
{
    /// <summary>Pixels along the side of a coat's picture.</summary>
    const int TileSize = 512;

    const int CullsFronts = 0, CullsBacks = 1;
    const uint FirstInstanceInput = 4, InputCount = 10;

    readonly GpuResources<Mesh, Buffers> meshes = new(Load, Unload);
    readonly GpuResources<Picture, uint> tiles = new(Load, Rlgl.UnloadTexture);
    uint instances;
    int room;

    readonly record struct Buffers(uint Layout, uint Corners, uint Triangles);

    /// <summary>Draw calls since the last <see cref="UnloadUnused"/>.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>How many meshes and pictures the device holds.</summary>
    internal int ResourceCount => meshes.Count + tiles.Count;

    /// <summary>Makes the copies of a sorted list known, for its runs to be drawn.</summary>
    internal void Upload(MeshList list)
    {
        if (list.Count > room) MakeRoom(2 * list.Count);
        fixed (MeshInstance* first = list.Instances) Rlgl.UpdateVertexBuffer(instances, first, list.Count * sizeof(MeshInstance), 0);
    }

    /// <summary>With the shading that is in use.</summary>
    /// <param name="solidOnly">Leaves out the flat shapes.</param>
    internal void Draw(MeshList.Run run, ShaderProgram shaderProgram, bool solidOnly = false)
    {
        var kind = run.Kind;
        if (kind.Mesh.Triangles.IsEmpty) return;
        shaderProgram.Set("hinges", kind.Mesh.Hinges);
        if (kind.Picture != null)
        {
            shaderProgram.SetTexture("picture", 0, tiles[kind.Picture]);
            shaderProgram.Set("tile", kind.Tile);
        }
        Rlgl.EnableVertexArray(meshes[kind.Mesh].Layout);
        PointAt(run.Start);
        if (kind.IsMirrored) Rlgl.SetCullFace(CullsFronts);
        Rlgl.DrawVertexArrayElementsInstanced(0, solidOnly ? kind.Mesh.SolidIndexCount : kind.Mesh.Triangles.Length, null, run.Count);
        if (kind.IsMirrored) Rlgl.SetCullFace(CullsBacks);
        Rlgl.DisableVertexArray();
        DrawCalls++;
    }

    /// <summary>After a frame: lets go of what was not drawn in so many before.</summary>
    internal void UnloadUnused(int patience)
    {
        meshes.UnloadUnused(patience);
        tiles.UnloadUnused(patience);
        DrawCalls = 0;
    }

    void MakeRoom(int count)
    {
        if (room > 0) Rlgl.UnloadVertexBuffer(instances);
        room = count;
        instances = Rlgl.LoadVertexBuffer(null, room * sizeof(MeshInstance), true);
    }

    /// <summary>A draw call can't be told to begin in the middle of the copies, so the inputs are.</summary>
    void PointAt(int instance)
    {
        var size = sizeof(MeshInstance);
        var start = instance * size;
        Rlgl.EnableVertexBuffer(instances);
        for (var axis = 0; axis < 4; axis++) Rlgl.SetVertexAttribute(FirstInstanceInput + (uint)axis, 3, Rlgl.FLOAT, false, size, start + 12 * axis);
        Rlgl.SetVertexAttribute(8, 2, Rlgl.FLOAT, false, size, start + 48);
        Rlgl.SetVertexAttribute(9, 4, Rlgl.UNSIGNED_BYTE, true, size, start + 56);
    }

    static Buffers Load(Mesh mesh)
    {
        var layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        uint corners;
        fixed (MeshVertex* first = mesh.Vertices) corners = Rlgl.LoadVertexBuffer(first, mesh.Vertices.Length * sizeof(MeshVertex), false);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(MeshVertex), 0);
        Rlgl.SetVertexAttribute(1, 3, Gl.SignedByte, true, sizeof(MeshVertex), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(MeshVertex), 16);
        Rlgl.SetVertexAttribute(3, 3, Rlgl.UNSIGNED_BYTE, false, sizeof(MeshVertex), 20);
        for (var input = 0u; input < InputCount; input++) Rlgl.EnableVertexAttribute(input);
        for (var input = FirstInstanceInput; input < InputCount; input++) Rlgl.SetVertexAttributeDivisor(input, 1);
        return new(layout, corners, LoadTriangles(mesh));
    }

    /// <summary>Ours run with the clock when they are seen from the front, the device's against it.</summary>
    static uint LoadTriangles(Mesh mesh)
    {
        var triangles = mesh.Triangles.ToArray();
        for (var i = 0; i < triangles.Length; i += 3) (triangles[i + 1], triangles[i + 2]) = (triangles[i + 2], triangles[i + 1]);
        fixed (ushort* first = triangles) return Rlgl.LoadVertexBufferElement(first, triangles.Length * sizeof(ushort), false);
    }

    static void Unload(Buffers buffers)
    {
        Rlgl.UnloadVertexArray(buffers.Layout);
        Rlgl.UnloadVertexBuffer(buffers.Corners);
        Rlgl.UnloadVertexBuffer(buffers.Triangles);
    }

    /// <summary>Apart from the atlas, in which nothing can repeat.</summary>
    static uint Load(Picture picture)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        using var pixels = Paint(picture);
        var texture = new Texture2D { Id = Rlgl.LoadTexture((void*)pixels.GetPixels(), TileSize, TileSize, Format, 1), Width = TileSize, Height = TileSize, Mipmaps = 1, Format = Format };
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, Display.HasPixelLighting ? TextureFilter.Trilinear : TextureFilter.Bilinear);
        return texture.Id;
    }

    /// <summary>A broken picture is reported, and tints nothing.</summary>
    static SKBitmap Paint(Picture picture)
    {
        try { return picture.ToBitmap(TileSize, TileSize); }
        catch (InvalidDataException error) { Log.Error(error.Message); }
        var clear = new SKBitmap(TileSize, TileSize);
        clear.Erase(SKColors.Transparent);
        return clear;
    }
}
