using Raylib_cs;

namespace Engine;

/// <summary>Draws the meshes that a camera sees, in the light of the sky: solid ones, the blobs below them, see-through ones.</summary>
sealed class MeshPasses(MeshRenderer sender, ShadowMap shadows)
{
    readonly ShaderProgram blobs = new(WorldShaders.BlobVertexShader, WorldShaders.BlobPixelShader);
    readonly ShaderProgram plain = Lit(), plainTiled = Lit("TILED"), rich = Lit("RICH"), richTiled = Lit("RICH", "TILED");

    Sky sky = null!;

    internal void Draw(SeenMeshes seen, in ViewFrustum from)
    {
        sky = seen.Sky;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Draw(seen.Opaque, from, seen.ShadowFrustum != null);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(true, true, true, false); // or the window itself would be see-through there
        DrawBlobs(seen.BlobShadows, from);
        DrawAsOneBody(seen.Joined, from, seen.ShadowFrustum != null);
        Draw(seen.Transparent, from, seen.ShadowFrustum != null, hidesInsides: true);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthMask();
    }

    static ShaderProgram Lit(params string[] switches) => new(WorldShaders.MeshVertexShader, WorldShaders.MeshPixelShader, switches);

    void Draw(MeshList list, in ViewFrustum from, bool hasShadows, bool hidesInsides = false)
    {
        if (list.Count == 0) return;
        list.Sort();
        sender.Upload(list);
        var (bare, tiled) = Display.HasPixelLighting ? (rich, richTiled) : (plain, plainTiled);
        ShaderProgram? used = null;
        foreach (var run in list.Runs)
        {
            var shaderProgram = run.Kind.Picture == null ? bare : tiled;
            if (shaderProgram != used) Use(shaderProgram, from, hasShadows);
            used = shaderProgram;
            if (hidesInsides && run.Kind.Mesh.ShapeCount > 1) HideInsides(run, shaderProgram);
            sender.Draw(run, shaderProgram);
        }
    }

    void DrawAsOneBody(MeshList list, in ViewFrustum from, bool hasShadows)
    {
        BeginDepthOnly();
        Draw(list, from, hasShadows);
        EndDepthOnly();
        Draw(list, from, hasShadows);
    }

    void HideInsides(MeshList.Run run, ShaderProgram shaderProgram)
    {
        BeginDepthOnly();
        sender.Draw(run, shaderProgram);
        EndDepthOnly();
    }

    /// <summary>Of what is drawn like this and then again, only the outermost shapes show.</summary>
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
        sender.Upload(list);
        blobs.Use();
        blobs.Set("toClip", from.ToClip);
        sender.Draw(list.Runs[0], blobs);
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
        shadows.Bind(shaderProgram, hasShadows);
    }
}
