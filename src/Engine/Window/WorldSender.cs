using Raylib_cs;

namespace Engine;

/// <summary>Sends what the cameras see to the graphics device. It is made when the first of them looks.</summary>
sealed class WorldSender(QuadSender quads)
{
    /// <summary>How many draw calls the last frame took.</summary>
    internal int Calls { get; private set; }

    internal void Draw(List<Camera> cameras)
    {
        Calls = 0;
        foreach (var camera in cameras)
        {
            if (camera != cameras[0]) ForgetDepth();
            Draw(camera);
        }
    }

    /// <summary>Solid meshes, see-through ones, then quads.</summary>
    void Draw(Camera camera)
    {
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
