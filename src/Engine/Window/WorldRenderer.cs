using Raylib_cs;

namespace Engine;

/// <summary>Sends what the cameras see to the graphics device. It is made when the first of them looks.</summary>
sealed class WorldRenderer
{
    /// <summary>Frames for which the device keeps a mesh that is out of sight.</summary>
    const int Patience = 300;

    readonly MeshRenderer meshes = new();
    readonly PostProcessing whole = new();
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

    /// <summary>How many draw calls the last frame took.</summary>
    internal int DrawCalls { get; private set; }

    /// <summary>How many meshes and pictures of coats the device holds.</summary>
    internal int ResourceCount => meshes.ResourceCount;

    internal void Draw(List<Camera> cameras)
    {
        var before = lowest;
        lowest = cameras.FirstOrDefault();
        DrawCalls = 0;
        if (lowest != before) shadows.Invalidate();
        if (lowest != null) DrawAll(cameras);
        DrawCalls += meshes.DrawCalls;
        // Another camera mostly means another scene, and what that doesn't show is not missed.
        meshes.UnloadUnused(lowest == before ? Patience : 0);
    }

    void DrawAll(List<Camera> cameras)
    {
        var first = cameras[0];
        var needsSmoothing = Device.DrawsInSoftware && Display.Quality == Quality.High && first.Meshes.Opaque.Count > 0;
        if (first.Meshes.ShadowFrustum is { } sun && first.Meshes.Opaque.Count > 0) shadows.Update(sun, first.Meshes.ShadowCasters);
        Rlgl.DisableDepthTest();
        if (needsSmoothing) whole.BeginOffscreen();
        whole.DrawSky(first.Meshes.Sky, first.Frustum);
        foreach (var camera in cameras)
        {
            if (camera != first) ForgetDepth();
            Draw(camera);
        }
        if (needsSmoothing) whole.Antialias();
    }

    void Draw(Camera camera)
    {
        passes.Draw(camera.Meshes, camera.Frustum);
        quads.Draw(camera.Quads.Sorted, camera.Frustum);
        DrawCalls += quads.DrawCalls;
    }

    static void ForgetDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }
}
