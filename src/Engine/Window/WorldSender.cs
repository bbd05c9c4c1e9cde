using Raylib_cs;

namespace Engine;

/// <summary>Sends what the cameras see to the graphics device. It is made when the first of them looks.</summary>
sealed class WorldSender
{
    /// <summary>Frames for which the device keeps a mesh that is out of sight.</summary>
    const int Patience = 300;

    readonly MeshSender meshes = new();
    readonly WholePicture whole = new();
    readonly QuadSender quads;
    readonly ShadowMap shadows;
    readonly MeshPasses passes;
    Camera? lowest;

    internal WorldSender(QuadSender quads)
    {
        this.quads = quads;
        shadows = new(meshes);
        passes = new(meshes, shadows);
    }

    /// <summary>How many draw calls the last frame took.</summary>
    internal int Calls { get; private set; }

    /// <summary>How many meshes and pictures of coats the device holds.</summary>
    internal int Held => meshes.Held;

    internal void Draw(List<Camera> cameras)
    {
        var before = lowest;
        lowest = cameras.FirstOrDefault();
        Calls = 0;
        if (lowest != before) shadows.Forget();
        if (lowest != null) DrawAll(cameras);
        Calls += meshes.Calls;
        // Another camera mostly means another scene, and what that doesn't show is not missed.
        meshes.Tidy(lowest == before ? Patience : 0);
    }

    void DrawAll(List<Camera> cameras)
    {
        var first = cameras[0];
        var needsSmoothing = Device.DrawsInSoftware && Display.Quality == Quality.High && first.Meshes.Solid.Count > 0;
        if (first.Meshes.Sun is { } sun && first.Meshes.Solid.Count > 0) shadows.Update(sun, first.Meshes.Casters);
        Rlgl.DisableDepthTest();
        if (needsSmoothing) whole.BeginRough();
        whole.DrawSky(first.Meshes.Sky, first.Viewpoint);
        foreach (var camera in cameras)
        {
            if (camera != first) ForgetDepth();
            Draw(camera);
        }
        if (needsSmoothing) whole.Smooth();
    }

    void Draw(Camera camera)
    {
        passes.Draw(camera.Meshes, camera.Viewpoint);
        quads.Draw(camera.Quads.Sorted, camera.Viewpoint);
        Calls += quads.Calls;
    }

    static void ForgetDepth()
    {
        Rlgl.ColorMask(false, false, false, false);
        Rlgl.ClearScreenBuffers();
        Rlgl.ColorMask(true, true, true, true);
    }
}
