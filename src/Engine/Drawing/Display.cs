using System.Numerics;

namespace Engine;

/// <summary>The surface on which the game appears: a window, or in tests nothing but its size.</summary>
public static class Display
{
    /// <summary>In pixels.</summary>
    public static Vector2 Size { get; set; } = new(1080, 1920);

    /// <summary>The part in pixels that no notch or rounded corner covers.</summary>
    public static Area SafeArea { get => field == default ? new(Vector2.Zero, Size) : field; set; }

    /// <summary>Present while somebody looks: widgets draw into it.</summary>
    public static Painter? Painter { get; set; }

    public static GameWindow? Window { get; internal set; }

    internal static void Update()
    {
        Stage.Update();
        if (Painter == null) return;
        Painter.Clear();
        Stage.Draw(Painter);
    }
}
