using Raylib_cs;

namespace Engine;

/// <summary>Draws what the cameras show on the graphics device.</summary>
sealed class WorldRenderer
{
    /// <summary>Number of frames for which the device keeps a mesh that is out of view.</summary>
    const int MaxUnusedFrames = 300;

    readonly MeshRenderer meshes = new();
    readonly PostProcessing postProcessing = new();
    readonly QuadRenderer quads;
    readonly ShadowMap shadows;
    readonly MeshPasses passes;
    Camera? lowest;

    internal WorldRenderer(QuadRenderer quads)
    {
        this.quads = quads;
        shadows = new(meshes);
        passes = new(meshes, shadows);
    }

    /// <summary>Number of draw calls in the last frame.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>Number of meshes and textures that the device holds.</summary>
    internal int ResourceCount => meshes.ResourceCount;

    internal void Draw(List<Camera> cameras)
    {
        var before = lowest;
        lowest = cameras.FirstOrDefault();
        DrawCalls = 0;
        if (lowest != before) shadows.Invalidate();
        if (lowest != null) DrawAll(cameras);
        DrawCalls += meshes.DrawCalls;
        // Another camera mostly means another scene, which does not need the old meshes.
        meshes.UnloadUnused(lowest == before ? MaxUnusedFrames : 0);
    }

    void DrawAll(List<Camera> cameras)
    {
        var first = cameras[0];
        var needsSmoothing = Device.DrawsInSoftware && Display.Quality == Quality.High && first.Meshes.Opaque.Count > 0;
        if (first.Meshes.ShadowFrustum is { } sun && first.Meshes.Opaque.Count > 0) shadows.Update(sun, first.Meshes.ShadowCasters);
        Rlgl.DisableDepthTest();
        if (needsSmoothing) postProcessing.BeginOffscreen();
        postProcessing.DrawSky(first.Meshes.Sky, first.Frustum);
        foreach (var camera in cameras)
        {
            if (camera != first) ClearDepth();
            Draw(camera);
        }
        if (needsSmoothing) postProcessing.Antialias();
    }

    void Draw(Camera camera)
    {
        passes.Draw(camera.Meshes, camera.Frustum);
        quads.Draw(camera.Quads.Sorted, camera.Frustum);
        passes.DrawTransparentParts(camera.Frustum);
        DrawCalls += quads.DrawCalls;
    }

    /// <summary>Clears the depths but not the colours, so that the next camera draws over everything.</summary>
    static void ClearDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }
}
