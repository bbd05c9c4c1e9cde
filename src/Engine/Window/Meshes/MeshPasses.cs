using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the meshes that a camera shows: first opaque ones, then blob shadows, then transparent ones.</summary>
sealed class MeshPasses(MeshRenderer meshRenderer, ShadowMap shadows)
{
    readonly ShaderProgram blobs = new(WorldShaders.BlobVertexShader, WorldShaders.BlobPixelShader);

    /// <summary>Shader programs for meshes without a texture and with one.</summary>
    readonly ShaderProgram[] plain = Lit(), rich = Lit("RICH");

    SeenMeshes seen = null!;

    internal void Draw(SeenMeshes seenMeshes, in ViewFrustum from)
    {
        seen = seenMeshes;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Draw(seen.Opaque, from);
        BeginTransparent();
        DrawBlobs(seen.BlobShadows, from);
        DrawAsOneBody(seen.Joined, from);
        Draw(seen.Transparent, from, areTransparent: true);
        EndTransparent();
    }

    /// <summary>Draws the meshes that give way. Call this after drawing sprites and particles, which these meshes would hide.</summary>
    internal void DrawTransparentParts(in ViewFrustum from)
    {
        if (seen.GivingWay.Count == 0) return;
        BeginTransparent();
        Draw(seen.GivingWay, from, areTransparent: true);
        EndTransparent();
    }

    static void BeginTransparent()
    {
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(true, true, true, false); // otherwise the window itself would become transparent there
    }

    static void EndTransparent()
    {
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthMask();
    }

    static ShaderProgram[] Lit(params string[] switches) =>
        [new(WorldShaders.MeshVertexShader, WorldShaders.MeshPixelShader, switches), new(WorldShaders.MeshVertexShader, WorldShaders.MeshPixelShader, [.. switches, "TILED"])];

    /// <summary>Draws a list of meshes.</summary>
    /// <param name="areTransparent">Whether only the outermost shapes of each mesh show.</param>
    void Draw(MeshList list, in ViewFrustum from, bool areTransparent = false)
    {
        if (list.Count == 0) return;
        list.Sort();
        meshRenderer.Upload(list);
        var programs = Display.HasPixelLighting ? rich : plain;
        ShaderProgram? used = null;
        foreach (var run in list.Runs)
        {
            var shaderProgram = programs[run.Kind.Picture == null ? 0 : 1];
            if (shaderProgram != used) Use(shaderProgram, from);
            used = shaderProgram;
            if (areTransparent && run.Kind.Mesh.ShapeCount > 1) HideInsides(run, shaderProgram);
            meshRenderer.Draw(run, shaderProgram);
        }
    }

    /// <summary>Draws transparent meshes so that they merge into one body, of which only the outside shows.</summary>
    void DrawAsOneBody(MeshList list, in ViewFrustum from)
    {
        BeginDepthOnly();
        Draw(list, from);
        EndDepthOnly();
        Draw(list, from);
    }

    /// <summary>Draws only the depths of a mesh, so that its inner shapes do not show when it is drawn again.</summary>
    void HideInsides(MeshList.Run run, ShaderProgram shaderProgram)
    {
        BeginDepthOnly();
        meshRenderer.Draw(run, shaderProgram);
        EndDepthOnly();
    }

    /// <summary>Begins drawing depths without colours. Whatever is then drawn again shows only its outermost shapes.</summary>
    static void BeginDepthOnly()
    {
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(false, false, false, false);
    }

    static void EndDepthOnly()
    {
        Rlgl.ColorMask(true, true, true, false);
        Rlgl.DisableDepthMask();
    }

    void DrawBlobs(MeshList list, in ViewFrustum from)
    {
        if (list.Count == 0) return;
        list.Sort();
        meshRenderer.Upload(list);
        blobs.Use();
        blobs.Set("toClip", from.ToClip);
        meshRenderer.Draw(list.Runs[0], blobs);
    }

    void Use(ShaderProgram shaderProgram, in ViewFrustum from)
    {
        var sky = seen.Sky;
        shaderProgram.Use();
        shaderProgram.Set("toClip", from.ToClip);
        shaderProgram.Set("eye", from.Eye);
        shaderProgram.Set("forward", from.Forward);
        shaderProgram.Set("toSun", -sky.SunDirection);
        shaderProgram.Set("sunColor", sky.SunColor);
        shaderProgram.Set("skyLight", sky.SkyLight);
        shaderProgram.Set("groundLight", sky.GroundLight);
        shaderProgram.Set("fog", sky.Fog);
        shaderProgram.Set("fogRange", sky.FogRange);
        shaderProgram.Set("fullGlow", ShapeStyle.FullGlow);
        shadows.Bind(shaderProgram, hasShadows: seen.ShadowFrustum != null);
    }
}
