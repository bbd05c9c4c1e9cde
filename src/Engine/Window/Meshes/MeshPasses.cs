using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>
/// Draws the meshes that a camera shows: first opaque ones, then blob shadows, then transparent ones. A mesh that gives way to
/// the camera's <see cref="LineOfSight"/> is drawn in two parts, an opaque and a transparent one.
/// </summary>
sealed class MeshPasses(MeshRenderer meshRenderer, ShadowMap shadows)
{
    /// <summary>Numbers of OpenGL for blending by the alpha channel of the picture.</summary>
    const int DestinationAlpha = 0x0304, OneMinusDestinationAlpha = 0x0305, Add = 0x8006;

    readonly ShaderProgram blobs = new(WorldShaders.BlobVertexShader, WorldShaders.BlobPixelShader);

    /// <summary>Shader programs for meshes without a texture and with one.</summary>
    readonly ShaderProgram[] plain = Lit(), rich = Lit("RICH"), plainGivingWay = Lit("GIVING_WAY"), richGivingWay = Lit("RICH", "GIVING_WAY");

    SeenMeshes seen = null!;

    enum Part { Whole, Opaque, Transparent }

    internal void Draw(SeenMeshes seenMeshes, in ViewFrustum from)
    {
        seen = seenMeshes;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Draw(seen.Opaque, from);
        DrawOpaqueParts(from);
        BeginTransparent();
        DrawBlobs(seen.BlobShadows, from);
        DrawAsOneBody(seen.Joined, from);
        Draw(seen.Transparent, from, areTransparent: true);
        EndTransparent();
    }

    /// <summary>Draws the transparent parts of meshes that give way. Call this after drawing sprites and particles, which these parts would hide.</summary>
    internal void DrawTransparentParts(in ViewFrustum from)
    {
        if (seen.TransparentParts.Count == 0) return;
        BeginTransparent();
        Rlgl.EnableDepthMask();
        Draw(seen.TransparentParts, from, Part.Transparent);
        EndTransparent();
    }

    void DrawOpaqueParts(in ViewFrustum from)
    {
        if (seen.OpaqueParts.Count == 0) return;
        Rlgl.SetBlendFactors(DestinationAlpha, OneMinusDestinationAlpha, Add);
        Rlgl.SetBlendMode(BlendMode.Custom);
        Draw(seen.OpaqueParts, from, Part.Opaque);
        Rlgl.SetBlendMode(BlendMode.Alpha);
    }

    /// <summary>
    /// Draws the opaque part of a mesh, except behind the transparent part of the same mesh, where one would see its shapes from
    /// inside. Until the mesh is drawn, the alpha channel of the picture is low there.
    /// </summary>
    void DrawOpaquePart(MeshList.Run run, ShaderProgram shaderProgram)
    {
        shaderProgram.Set("isTransparentPart", 1);
        DrawAlpha(run, shaderProgram);
        shaderProgram.Set("isTransparentPart", 0);
        Rlgl.EnableColorBlend();
        Rlgl.EnableDepthMask();
        Rlgl.ColorMask(true, true, true, false);
        meshRenderer.Draw(run, shaderProgram);
        shaderProgram.Set("leastOpacity", 1);
        DrawAlpha(run, shaderProgram);
        shaderProgram.Set("leastOpacity", seen.LineOfSight!.Value.Opacity);
    }

    /// <summary>Draws only the opacity of a mesh, into the alpha channel of the picture.</summary>
    void DrawAlpha(MeshList.Run run, ShaderProgram shaderProgram)
    {
        Rlgl.DisableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(false, false, false, true);
        meshRenderer.Draw(run, shaderProgram);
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
    void Draw(MeshList list, in ViewFrustum from, Part part = Part.Whole, bool areTransparent = false)
    {
        if (list.Count == 0) return;
        list.Sort();
        meshRenderer.Upload(list);
        var programs = part == Part.Whole ? Display.HasPixelLighting ? rich : plain : Display.HasPixelLighting ? richGivingWay : plainGivingWay;
        ShaderProgram? used = null;
        foreach (var run in list.Runs)
        {
            var shaderProgram = programs[run.Kind.Picture == null ? 0 : 1];
            if (shaderProgram != used) Use(shaderProgram, from, part);
            used = shaderProgram;
            if (areTransparent && run.Kind.Mesh.ShapeCount > 1) HideInsides(run, shaderProgram);
            if (part != Part.Opaque) meshRenderer.Draw(run, shaderProgram);
            else for (var i = 0; i < run.Count; i++) DrawOpaquePart(run with { Start = run.Start + i, Count = 1 }, shaderProgram);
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

    void Use(ShaderProgram shaderProgram, in ViewFrustum from, Part part)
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
        if (part != Part.Whole && seen.LineOfSight is { } line) Set(shaderProgram, line, from, part);
        shadows.Bind(shaderProgram, hasShadows: seen.ShadowFrustum != null);
    }

    static void Set(ShaderProgram shaderProgram, LineOfSight line, in ViewFrustum from, Part part)
    {
        shaderProgram.Set("lineOfSight", Vector3.Normalize(line.Target - from.Eye) / line.Radius);
        shaderProgram.Set("targetDepth", from.DepthOf(line.Target));
        shaderProgram.Set("leastOpacity", line.Opacity);
        shaderProgram.Set("isTransparentPart", part == Part.Transparent ? 1 : 0);
    }
}
