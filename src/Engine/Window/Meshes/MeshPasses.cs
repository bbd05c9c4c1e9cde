using Raylib_cs;

namespace Engine;

/// <summary>Draws the meshes that a camera shows: first opaque ones, then blob shadows, then transparent ones.</summary>
sealed class MeshPasses(MeshRenderer meshRenderer, ShadowMap shadows)
{
    readonly ShaderProgram blobs = new(WorldShaders.BlobVertexShader, WorldShaders.BlobPixelShader);
    readonly ShaderProgram plain = Lit(), plainTiled = Lit("TILED"), rich = Lit("RICH"), richTiled = Lit("RICH", "TILED");

    Sky sky = null!;

    internal void Draw(SeenMeshes seenMeshes, in ViewFrustum from)
    {
        sky = seenMeshes.Sky;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Draw(seenMeshes.Opaque, from, seenMeshes.ShadowFrustum != null);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(true, true, true, false); // otherwise the window itself would become transparent there
        DrawBlobs(seenMeshes.BlobShadows, from);
        DrawAsOneBody(seenMeshes.Joined, from, seenMeshes.ShadowFrustum != null);
        Draw(seenMeshes.Transparent, from, seenMeshes.ShadowFrustum != null, areTransparent: true);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthMask();
    }

    static ShaderProgram Lit(params string[] switches) => new(WorldShaders.MeshVertexShader, WorldShaders.MeshPixelShader, switches);

    /// <summary>Draws a list of meshes.</summary>
    /// <param name="areTransparent">Whether only the outermost shapes of each mesh show, and an opaque part hides what is behind it.</param>
    void Draw(MeshList list, in ViewFrustum from, bool hasShadows, bool areTransparent = false)
    {
        if (list.Count == 0) return;
        list.Sort();
        meshRenderer.Upload(list);
        var (bare, tiled) = Display.HasPixelLighting ? (rich, richTiled) : (plain, plainTiled);
        ShaderProgram? used = null;
        foreach (var run in list.Runs)
        {
            var shaderProgram = run.Kind.Picture == null ? bare : tiled;
            if (shaderProgram != used) Use(shaderProgram, from, hasShadows);
            used = shaderProgram;
            shaderProgram.Set("opaqueFrom", run.Kind.OpaqueFrom);
            var isPartlyOpaque = areTransparent && run.Kind.OpaqueFrom < float.MaxValue;
            if (isPartlyOpaque)
            {
                shaderProgram.Set("opaqueBeside", run.Kind.OpaqueBeside);
                Rlgl.EnableDepthMask();
            }
            else if (areTransparent && run.Kind.Mesh.ShapeCount > 1) HideInsides(run, shaderProgram);
            meshRenderer.Draw(run, shaderProgram);
            if (isPartlyOpaque) Rlgl.DisableDepthMask();
        }
    }

    /// <summary>Draws transparent meshes so that they merge into one body, of which only the outside shows.</summary>
    void DrawAsOneBody(MeshList list, in ViewFrustum from, bool hasShadows)
    {
        BeginDepthOnly();
        Draw(list, from, hasShadows);
        EndDepthOnly();
        Draw(list, from, hasShadows);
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

    void Use(ShaderProgram shaderProgram, in ViewFrustum from, bool hasShadows)
    {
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
        shaderProgram.Set("widening", Material.Widening);
        shadows.Bind(shaderProgram, hasShadows);
    }
}
