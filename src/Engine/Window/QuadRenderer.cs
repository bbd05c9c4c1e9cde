using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws a frame's quads on the graphics device, with one draw call for each run of quads from the same atlas page.</summary>
sealed unsafe class QuadRenderer
{
    /// <summary>Most vertices in the buffer. Their indices have 16 bits.</summary>
    const int MaxVertices = 1 << 16;

    const int Float = 0x1406, Byte = 0x1401;

    static readonly string vertexShader = $$"""
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texturePlace;
        layout(location = 2) in vec4 tint;
        uniform mat4 toClip;
        uniform sampler2D atlas;
        out vec2 at;
        out vec4 color;
        void main() {
            at = texturePlace * {{Atlas.PageSize}} / textureSize(atlas, 0); // the texture has only the rows in use
            color = tint;
            gl_Position = vec4(place, 1.0) * toClip;
        }
        """;

    const string PixelShader = """
        #version 330
        in vec2 at;
        in vec4 color;
        uniform sampler2D atlas;
        out vec4 pixel;
        void main() { pixel = texture(atlas, at) * color; }
        """;

    readonly AtlasTextures textures = new();
    readonly Shader shader = Raylib.LoadShaderFromMemory(vertexShader, PixelShader);
    readonly int toClipPlace;
    readonly uint corners, layout;

    /// <summary>Vertices in the buffer, and those of them already drawn.</summary>
    int sent, drawn;

    internal QuadRenderer()
    {
        toClipPlace = Raylib.GetShaderLocation(shader, "toClip");
        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        corners = Rlgl.LoadVertexBuffer(null, MaxVertices * sizeof(Vertex), true);
        Describe(0, 3, Float, 0);
        Describe(1, 2, Float, 12);
        Describe(2, 4, Byte, 20);
        LoadTriangles();
        Rlgl.DisableVertexArray();
    }

    /// <summary>Number of draw calls for the last list of quads.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>Copies new pictures to the graphics device. Call this before the drawing of a frame begins.</summary>
    internal void UpdatePictures() => textures.Update();

    /// <summary>Draws the widgets' quads above everything else.</summary>
    /// <param name="window">The window as a rectangle in the quads' pixels.</param>
    internal void Draw(QuadList quads, Rectangle window) =>
        Draw(quads, Matrix4x4.CreateTranslation(new(-window.Center, 0)) * Matrix4x4.CreateScale(2 / window.Width, 2 / window.Height, 1), inWorld: false);

    /// <summary>Draws quads of the 3D world. Nearer meshes hide them; the quads themselves hide nothing that is drawn later.</summary>
    internal void Draw(QuadList quads, in ViewFrustum viewFrustum) => Draw(quads, viewFrustum.ToClip, inWorld: true);

    void Draw(QuadList quads, Matrix4x4 toClip, bool inWorld)
    {
        Begin(toClip, inWorld);
        var page = 0;
        foreach (var run in quads.Runs)
        {
            if (run.Page != page) Flush(page);
            page = run.Page;
            Send(quads.VerticesOf(run), page);
        }
        Flush(page);
        End();
    }

    void Begin(Matrix4x4 toClip, bool inWorld)
    {
        Rlgl.DrawRenderBatchActive();
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        if (inWorld) Rlgl.EnableDepthTest();
        else Rlgl.DisableDepthTest();
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling(); // mirrored quads show their back
        Rlgl.EnableShader(shader.Id);
        Rlgl.SetUniformMatrix(toClipPlace, toClip);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.EnableVertexArray(layout);
        sent = drawn = DrawCalls = 0;
    }

    static void End()
    {
        Rlgl.DisableVertexArray();
        Rlgl.DisableTexture();
        Rlgl.DisableShader();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    void Send(ReadOnlySpan<Vertex> run, int page)
    {
        while (!run.IsEmpty)
        {
            if (sent == MaxVertices)
            {
                Flush(page);
                sent = drawn = 0;
            }
            var part = run[..Math.Min(run.Length, MaxVertices - sent)];
            fixed (Vertex* first = part) Rlgl.UpdateVertexBuffer(corners, first, part.Length * sizeof(Vertex), sent * sizeof(Vertex));
            sent += part.Length;
            run = run[part.Length..];
        }
    }

    void Flush(int page)
    {
        if (sent == drawn) return;
        Rlgl.EnableTexture(textures[page]);
        Rlgl.DrawVertexArrayElements(drawn / 4 * 6, (sent - drawn) / 4 * 6, null);
        drawn = sent;
        DrawCalls++;
    }

    /// <summary>Tells the graphics device where a vertex stores one of the shader's inputs.</summary>
    static void Describe(uint input, int count, int type, int offset)
    {
        Rlgl.SetVertexAttribute(input, count, type, type == Byte, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(input);
    }

    /// <summary>Loads the indices that split each quad into two triangles.</summary>
    static void LoadTriangles()
    {
        var triangles = new ushort[MaxVertices / 4 * 6];
        for (int corner = 0, i = 0; corner < MaxVertices; corner += 4)
            foreach (var step in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) triangles[i++] = (ushort)(corner + step);
        fixed (ushort* first = triangles) Rlgl.LoadVertexBufferElement(first, triangles.Length * sizeof(ushort), false);
    }
}
