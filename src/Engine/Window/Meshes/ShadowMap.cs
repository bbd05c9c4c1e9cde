using System.Numerics;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Engine;

/// <summary>How far the sun's light gets, for each pixel of what the sun sees. It is drawn anew only when that has changed.</summary>
sealed class ShadowMap(MeshRenderer sender)
{
    const int RichSize = 2048, PlainSize = 1536;

    /// <summary>A surface asks for its light so many of the map's pixels above itself, or it would lie in its own shadow.</summary>
    const float Lift = 1.7f;

    readonly ShaderProgram shaderProgram = new(WorldShaders.ShadowVertexShader, WorldShaders.ShadowPixelShader);
    readonly List<MeshList.Run> drawnRuns = [];
    readonly List<MeshInstance> drawnInstances = [];
    ViewFrustum sun;
    uint target, depths;
    int size;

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

    /// <summary>Hands itself to the shading in use. That needs a map even where it isn't to look at it.</summary>
    internal void Bind(ShaderProgram user, bool hasShadows)
    {
        if (size == 0) Resize(1);
        user.SetTexture("shadowMap", 1, depths);
        user.Set("hasShadows", hasShadows ? 1 : 0);
        user.Set("toShadowMap", hasShadows ? sun.ToClip : Matrix4x4.Identity);
        user.Set("shadowLift", Lift * 2 * sun.HalfSizeAt(0).X / size);
    }

    /// <summary>Lets go of the meshes that it shows.</summary>
    internal void Invalidate()
    {
        drawnRuns.Clear();
        drawnInstances.Clear();
    }

    bool Shows(MeshList casters) =>
        casters.Runs.SequenceEqual(CollectionsMarshal.AsSpan(drawnRuns))
        && MemoryMarshal.AsBytes(casters.Instances).SequenceEqual(MemoryMarshal.AsBytes(CollectionsMarshal.AsSpan(drawnInstances)));

    void Draw(MeshList casters)
    {
        var window = Gl.Viewport;
        Rlgl.EnableFramebuffer(target);
        Gl.Viewport = (size, size);
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        shaderProgram.Use();
        shaderProgram.Set("toClip", sun.ToClip);
        sender.Upload(casters);
        foreach (var run in casters.Runs) sender.Draw(run, shaderProgram, solidOnly: true);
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
        if (target == 0) target = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(target, depths, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
