using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>The two passes over the whole picture: the sky behind the world, and the smoothing of edges where the device does none.</summary>
sealed class PostProcessing
{
    readonly ShaderProgram sky = new(WorldShaders.FullScreenVertexShader, WorldShaders.SkyPixelShader), smoothing = new(WorldShaders.FullScreenVertexShader, WorldShaders.AntialiasingPixelShader);

    /// <summary>The triangle needs no corners, but the device a layout.</summary>
    readonly uint noCorners = Rlgl.LoadVertexArray();

    RenderTexture2D rough;

    /// <summary>What follows is drawn aside, until <see cref="Antialias"/>.</summary>
    internal void BeginOffscreen()
    {
        var (width, height) = Gl.Viewport;
        if ((rough.Texture.Width, rough.Texture.Height) != (width, height))
        {
            Raylib.UnloadRenderTexture(rough);
            rough = Raylib.LoadRenderTexture(width, height);
            Gl.SetLinearFilter(rough.Texture.Id);
        }
        Rlgl.EnableFramebuffer(rough.Id);
    }

    internal void Antialias()
    {
        Rlgl.DisableFramebuffer();
        Rlgl.DisableDepthTest();
        smoothing.Use();
        smoothing.SetTexture("world", 0, rough.Texture.Id);
        smoothing.Set("onePixel", Vector2.One / new Vector2(rough.Texture.Width, rough.Texture.Height));
        Cover();
    }

    /// <summary>Fills the picture with the horizon's colour, and what lies above that with the sky's.</summary>
    internal void DrawSky(Sky light, in ViewFrustum from)
    {
        var horizon = light.Fog.A > 0 ? light.Fog : light.Color;
        Rlgl.ClearColor((byte)horizon.Bytes, (byte)(horizon.Bytes >> 8), (byte)(horizon.Bytes >> 16), byte.MaxValue);
        Rlgl.ClearScreenBuffers();
        var half = from.HalfSizeAt(1) - from.HalfSizeAt(0);
        var (sideways, upwards) = (from.Right.Y * half.X, from.Up.Y * half.Y);
        if (horizon == light.Color || from.Forward.Y + Math.Abs(sideways) + Math.Abs(upwards) <= 0) return;
        sky.Use();
        sky.Set("above", light.Color);
        sky.Set("horizon", horizon);
        sky.Set("rise", new Vector3(from.Forward.Y - sideways - upwards, 2 * sideways, 2 * upwards));
        Cover();
    }

    void Cover()
    {
        Rlgl.DisableColorBlend();
        Rlgl.EnableVertexArray(noCorners);
        Rlgl.DrawVertexArray(0, 3);
        Rlgl.DisableVertexArray();
        Rlgl.EnableColorBlend();
    }
}
