using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Sends a frame's quads to the graphics device: one draw call, as long as they share an atlas page.</summary>
sealed unsafe class QuadRenderer
{
    /// <summary>The library counts corners in 16 bits.</summary>
    const int MostCorners = 1 << 16;

    const int Float = 0x1406, Byte = 0x1401;

    const string VertexShader = """
        #version 330
        layout(location = 0) in vec3 place;
        layout(location = 1) in vec2 texturePlace;
        layout(location = 2) in vec4 tint;
        uniform mat4 toClip;
        uniform sampler2D atlas;
        out vec2 at;
        out vec4 color;
        void main() {
            vec2 size = textureSize(atlas, 0); // only the upper rows of a square page
            at = texturePlace * size.x / size;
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
    readonly Shader shader = Raylib.LoadShaderFromMemory(VertexShader, PixelShader);
    readonly int toClipPlace;
    readonly uint corners, layout;
    int sent, drawn;

    internal QuadRenderer()
    {
        toClipPlace = Raylib.GetShaderLocation(shader, "toClip");
        layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        corners = Rlgl.LoadVertexBuffer(null, MostCorners * sizeof(Vertex), true);
        Describe(0, 3, Float, 0);
        Describe(1, 2, Float, 12);
        Describe(2, 4, Byte, 20);
        LoadTriangles();
        Rlgl.DisableVertexArray();
    }

    /// <summary>How many draw calls the last list took.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>The widgets' quads, over all that is there.</summary>
    internal void Draw(QuadList quads, Vector2 size) =>
        Draw(quads, Matrix4x4.CreateScale(2 / size.X, 2 / size.Y, 1) * Matrix4x4.CreateTranslation(-1, -1, 0), inWorld: false);

    /// <summary>The world's quads: meshes that are nearer hide them, and they hide nothing that is drawn later.</summary>
    internal void Draw(QuadList quads, in ViewFrustum viewFrustum) => Draw(quads, viewFrustum.ToClip, inWorld: true);

    void Draw(QuadList quads, Matrix4x4 toClip, bool inWorld)
    {
        textures.Update();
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
            if (sent == MostCorners)
            {
                Flush(page);
                sent = drawn = 0;
            }
            var part = run[..Math.Min(run.Length, MostCorners - sent)];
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

    static void Describe(uint input, int count, int type, int offset)
    {
        Rlgl.SetVertexAttribute(input, count, type, type == Byte, sizeof(Vertex), offset);
        Rlgl.EnableVertexAttribute(input);
    }

    /// <summary>Each quad is two triangles over its four corners.</summary>
    static void LoadTriangles()
    {
        var triangles = new ushort[MostCorners / 4 * 6];
        for (int corner = 0, i = 0; corner < MostCorners; corner += 4)
            foreach (var step in (ReadOnlySpan<int>)[0, 1, 2, 0, 2, 3]) triangles[i++] = (ushort)(corner + step);
        fixed (ushort* first = triangles) Rlgl.LoadVertexBufferElement(first, triangles.Length * sizeof(ushort), false);
    }
}
