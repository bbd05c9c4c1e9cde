using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Texture with the depths up to which sunlight reaches, from which shadows are drawn. Redrawn only when a shadow
/// caster or the sun's view has changed.
/// </summary>
sealed class ShadowMap(MeshRenderer meshRenderer)
{
    /// <summary>Width and height in pixels, with and without a graphics card.</summary>
    const int RichSize = 2048, PlainSize = 1536;

    readonly ShaderProgram shaderProgram = new(WorldShaders.ShadowVertexShader, WorldShaders.ShadowPixelShader);
    readonly List<MeshList.Run> drawnRuns = [];
    readonly List<MeshInstance> drawnInstances = [];
    ViewFrustum sun;
    uint target, depths;
    int size;

    /// <summary>Draws the map if anything has changed.</summary>
    /// <param name="from">View of the sun.</param>
    internal void Update(ViewFrustum from, MeshList casters)
    {
        casters.Sort();
        var wanted = Display.HasPixelLighting ? RichSize : PlainSize;
        if (size == wanted && from.ToClip == sun.ToClip && Shows(casters)) return;
        if (size != wanted) Resize(wanted);
        sun = from;
        Draw(casters);
        Invalidate();
        drawnRuns.AddRange(casters.Runs);
        drawnInstances.AddRange(casters.Instances);
    }

    /// <summary>Passes the map to a shader program. The shaders need a map even if there are no shadows.</summary>
    /// <param name="user">The program, which must be in use.</param>
    internal void Bind(ShaderProgram user, bool hasShadows)
    {
        if (size == 0) Resize(1);
        user.SetTexture("shadowMap", 1, depths);
        user.Set("hasShadows", hasShadows ? 1 : 0);
        user.Set("toShadowMap", hasShadows ? sun.ToClip : Matrix4x4.Identity);
        user.Set("shadowPixel", 2 * sun.HalfSizeAt(0).X / size);
    }

    /// <summary>Makes the next <see cref="Update"/> redraw the map. Also releases the meshes that it shows.</summary>
    internal void Invalidate()
    {
        drawnRuns.Clear();
        drawnInstances.Clear();
    }

    /// <summary>Whether the map already shows exactly these shadow casters.</summary>
    bool Shows(MeshList casters) =>
        casters.Runs.SequenceEqual(CollectionsMarshal.AsSpan(drawnRuns))
        && MemoryMarshal.AsBytes(casters.Instances).SequenceEqual(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(drawnInstances)));

    void Draw(MeshList casters)
    {
        var window = Gl.Viewport;
        Rlgl.EnableFramebuffer(target);
        Gl.Viewport = (0, 0, size, size);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        shaderProgram.Use();
        shaderProgram.Set("toClip", sun.ToClip);
        meshRenderer.Upload(casters);
        foreach (var run in casters.Runs) meshRenderer.Draw(run, shaderProgram, solidOnly: true);
        Rlgl.DisableFramebuffer();
        Gl.Viewport = window;
    }

    void Resize(int wanted)
    {
        if (size > 0) Rlgl.UnloadTexture(depths);
        size = wanted;
        depths = Rlgl.LoadTextureDepth(size, size, false);
        Gl.SetLinearFilter(depths);
        Gl.EnableDepthComparison(depths);
        if (size == 1) return;
        if (target == 0) target = Gl.LoadDepthFramebuffer();
        Rlgl.FramebufferAttach(target, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
