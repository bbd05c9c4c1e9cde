using System.Numerics;
using Raylib_cs;

namespace Engine;

/// <summary>Draws the sky behind the world, and smooths edges afterwards if the graphics device can't.</summary>
sealed class PostProcessing
{
    readonly ShaderProgram sky = new(WorldShaders.FullScreenVertexShader, WorldShaders.SkyPixelShader), smoothing = new(WorldShaders.FullScreenVertexShader, WorldShaders.AntialiasingPixelShader);

    /// <summary>Empty vertex layout. OpenGL requires one even for a triangle without vertex data.</summary>
    readonly uint noCorners = Rlgl.LoadVertexArray();

    /// <summary>Texture into which the world is drawn before its edges are smoothed.</summary>
    RenderTexture2D offscreen;

    /// <summary>Area of the window in which the texture is shown.</summary>
    (int Left, int Bottom, int Width, int Height) window;

    /// <summary>Redirects drawing to a texture until <see cref="Antialias"/>.</summary>
    internal void BeginOffscreen()
    {
        window = Gl.Viewport;
        var (width, height) = (window.Width, window.Height);
        if ((offscreen.Texture.Width, offscreen.Texture.Height) != (width, height))
        {
            Raylib.UnloadRenderTexture(offscreen);
            offscreen = Raylib.LoadRenderTexture(width, height);
            Gl.SetLinearFilter(offscreen.Texture.Id);
        }
        Rlgl.EnableFramebuffer(offscreen.Id);
        Gl.Viewport = (0, 0, width, height);
    }

    /// <summary>Smooths the edges of what was drawn since <see cref="BeginOffscreen"/>, and shows the result.</summary>
    internal void Antialias()
    {
        Rlgl.DisableFramebuffer();
        Gl.Viewport = window;
        Rlgl.DisableDepthTest();
        smoothing.Use();
        smoothing.SetTexture("world", 0, offscreen.Texture.Id);
        smoothing.Set("onePixel", Vector2.One / new Vector2(offscreen.Texture.Width, offscreen.Texture.Height));
        Cover();
    }

    /// <summary>Fills the picture with the colour of the horizon, and the part above it with the colour of the sky.</summary>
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
