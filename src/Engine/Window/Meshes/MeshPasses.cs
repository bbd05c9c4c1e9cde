using Raylib_cs;

namespace Engine;

/// <summary>Draws the meshes that a camera sees, in the light of the sky: solid ones, the blobs below them, see-through ones.</summary>
sealed class MeshPasses(MeshSender sender, ShadowMap shadows)
{
    readonly Shading blobs = new(WorldShaders.BlobCorners, WorldShaders.BlobPixels);
    readonly Shading plain = Lit(), plainTiled = Lit("TILED"), rich = Lit("RICH"), richTiled = Lit("RICH", "TILED");

    Sky sky = null!;

    internal void Draw(SeenMeshes seen, in Viewpoint from)
    {
        sky = seen.Sky;
        Rlgl.EnableDepthTest();
        Rlgl.DisableColorBlend();
        Draw(seen.Solid, from, seen.Sun != null);
        Rlgl.EnableColorBlend();
        Rlgl.DisableDepthMask();
        Rlgl.ColorMask(true, true, true, false); // or the window itself would be see-through there
        DrawBlobs(seen.Blobs, from);
        DrawAsOneBody(seen.Joined, from, seen.Sun != null);
        Draw(seen.SeeThrough, from, seen.Sun != null, hidesInsides: true);
        Rlgl.ColorMask(true, true, true, true);
        Rlgl.EnableDepthMask();
    }

    static Shading Lit(params string[] switches) => new(WorldShaders.MeshCorners, WorldShaders.MeshPixels, switches);

    void Draw(MeshList list, in Viewpoint from, bool hasShadows, bool hidesInsides = false)
    {
        if (list.Count == 0) return;
        list.Sort();
        sender.Send(list);
        var (bare, tiled) = Display.IsRich ? (rich, richTiled) : (plain, plainTiled);
        Shading? used = null;
        foreach (var run in list.Runs)
        {
            var shading = run.Kind.Picture == null ? bare : tiled;
            if (shading != used) Use(shading, from, hasShadows);
            used = shading;
            if (hidesInsides && run.Kind.Mesh.Pieces > 1) HideInsides(run, shading);
            sender.Draw(run, shading);
        }
    }

    void DrawAsOneBody(MeshList list, in Viewpoint from, bool hasShadows)
    {
        BeginDepthOnly();
        Draw(list, from, hasShadows);
        EndDepthOnly();
        Draw(list, from, hasShadows);
    }

    void HideInsides(MeshList.Run run, Shading shading)
    {
        BeginDepthOnly();
        sender.Draw(run, shading);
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

    void DrawBlobs(MeshList list, in Viewpoint from)
    {
        if (list.Count == 0) return;
        list.Sort();
        sender.Send(list);
        blobs.Use();
        blobs.Set("toClip", from.ToClip);
        sender.Draw(list.Runs[0], blobs);
    }

    void Use(Shading shading, in Viewpoint from, bool hasShadows)
    {
        shading.Use();
        shading.Set("toClip", from.ToClip);
        shading.Set("eye", from.Eye);
        shading.Set("forward", from.Forward);
        shading.Set("toSun", -sky.SunDirection);
        shading.Set("sunColor", sky.SunColor);
        shading.Set("skyLight", sky.SkyLight);
        shading.Set("groundLight", sky.GroundLight);
        shading.Set("fog", sky.Fog);
        shading.Set("fogRange", sky.FogRange);
        shading.Set("fullGlow", Finish.FullGlow);
        shadows.Tell(shading, hasShadows);
    }
}
