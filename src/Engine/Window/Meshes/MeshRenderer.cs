using Raylib_cs;
using SkiaSharp;

namespace Engine;

/// <summary>Draws lists of meshes on the graphics device, with one draw call for all copies of the same mesh.</summary>
sealed unsafe class MeshRenderer
{
    /// <summary>Width and height in pixels of a material's texture.</summary>
    const int TileSize = 512;

    /// <summary>Numbers of OpenGL for the side of a triangle that is not drawn.</summary>
    const int CullsFronts = 0, CullsBacks = 1;

    /// <summary>Number of the first shader input that belongs to a mesh instance, and number of all inputs.</summary>
    const uint FirstInstanceInput = 4, InputCount = 10;

    readonly GpuResources<Mesh, Buffers> meshes = new(Load, Unload);
    readonly GpuResources<Picture, uint> tiles = new(Load, Rlgl.UnloadTexture);
    uint instances;

    /// <summary>Number of instances that fit into the buffer.</summary>
    int capacity;

    readonly record struct Buffers(uint Layout, uint Corners, uint Triangles);

    /// <summary>Number of draw calls since the last <see cref="UnloadUnused"/>.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>Number of meshes and textures that the device holds.</summary>
    internal int ResourceCount => meshes.Count + tiles.Count;

    /// <summary>Copies the instances of a sorted list to the graphics device. Call this before drawing the list's runs.</summary>
    internal void Upload(MeshList list)
    {
        if (list.Count == 0) return;
        if (list.Count > capacity) MakeRoom(2 * list.Count);
        fixed (MeshInstance* first = list.Instances) Rlgl.UpdateVertexBuffer(instances, first, list.Count * sizeof(MeshInstance), 0);
    }

    /// <summary>Draws a run of the last uploaded list with a shader program, which must be in use.</summary>
    /// <param name="solidOnly">Whether to leave out flat shapes, which cast no shadow.</param>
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

    /// <summary>Ends a frame and unloads meshes and textures that have not been drawn for some time.</summary>
    /// <param name="maxUnusedFrames">Number of frames for which unused ones are kept.</param>
    internal void UnloadUnused(int maxUnusedFrames)
    {
        meshes.UnloadUnused(maxUnusedFrames);
        tiles.UnloadUnused(maxUnusedFrames);
        DrawCalls = 0;
    }

    void MakeRoom(int count)
    {
        if (capacity > 0) Rlgl.UnloadVertexBuffer(instances);
        capacity = count;
        instances = Rlgl.LoadVertexBuffer(null, capacity * sizeof(MeshInstance), true);
    }

    /// <summary>
    /// Sets the first instance for the next draw call. OpenGL 3.3 can't start in the middle of a buffer, so the
    /// shaders' inputs are moved instead.
    /// </summary>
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

    /// <summary>Copies the triangles of a mesh. Their corners are reordered, because the graphics device expects them counter-clockwise.</summary>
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

    /// <summary>Copies a material's texture to the graphics device. Pictures in the atlas can't repeat, so the texture is kept apart.</summary>
    static uint Load(Picture picture)
    {
        const PixelFormat Format = PixelFormat.UncompressedR8G8B8A8;
        using var pixels = Paint(picture);
        var texture = new Texture2D { Id = Rlgl.LoadTexture((void*)pixels.GetPixels(), TileSize, TileSize, Format, 1), Width = TileSize, Height = TileSize, Mipmaps = 1, Format = Format };
        Raylib.GenTextureMipmaps(ref texture);
        Raylib.SetTextureFilter(texture, Display.HasPixelLighting ? TextureFilter.Trilinear : TextureFilter.Bilinear);
        return texture.Id;
    }

    /// <summary>Returns the painted picture. If the picture is broken, logs an error and returns a transparent one, which tints nothing.</summary>
    static SKBitmap Paint(Picture picture)
    {
        try { return picture.ToBitmap(TileSize, TileSize); }
        catch (InvalidDataException error) { Log.Error(error.Message); }
        var clear = new SKBitmap(TileSize, TileSize);
        clear.Erase(SKColors.Transparent);
        return clear;
    }
}
