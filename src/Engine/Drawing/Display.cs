using System.Numerics;

namespace Engine;

/// <summary>The surface on which the game appears: a window, or in tests nothing but its size.</summary>
public static class Display
{
    const string DraggedWidth = "window.width", DraggedHeight = "window.height";

    static Display() => Game.Resetting += () => (IsFullScreen, Quality) = (false, Quality.High);

    /// <summary>In pixels. Setting it resizes all canvases at once, so that what is laid out by their size is right in the next picture.</summary>
    public static Vector2 Size
    {
        get;
        set
        {
            field = value;
            Canvas.FitAll();
        }
    } = new(1080, 1920);

    /// <summary>The part in pixels that no notch or rounded corner covers.</summary>
    public static Rectangle SafeArea { get => field == default ? new(Vector2.Zero, Size) : field; set; }

    /// <summary>Present while somebody looks: widgets draw into it.</summary>
    public static Painter? Painter { get; set; }

    public static GameWindow? Window { get; internal set; }

    public static Quality Quality { get; set; } = Quality.High;

    /// <summary>Whether the world gets light for each pixel and soft shadows from everything, which takes a graphics card.</summary>
    internal static bool HasPixelLighting => Quality > Quality.Low && !Device.DrawsInSoftware;

    /// <summary>Whether the game covers the whole screen.</summary>
    public static bool IsFullScreen
    {
        get => Window?.IsFullScreen ?? field;
        set
        {
            field = value;
            if (Window != null) Window.IsFullScreen = value;
        }
    }

    /// <summary>The sizes in pixels that a window can be given here. The first is the one that it has by itself.</summary>
    public static List<Vector2> WindowSizes => Window?.Sizes ?? WindowShape.Upright.Choices(Size);

    /// <summary>The size to which the player has dragged the window, in its own units. It opens so the next time.</summary>
    public static Vector2? DraggedSize
    {
        get => Kept is { } kept && new Vector2(kept.Get(DraggedWidth, 0), kept.Get(DraggedHeight, 0)) is { X: > 0, Y: > 0 } size ? size : null;
        set
        {
            Kept?.Set(DraggedWidth, (int)(value?.X ?? 0));
            Kept?.Set(DraggedHeight, (int)(value?.Y ?? 0));
        }
    }

    static Preferences? Kept => DataFolder.HasCurrent ? DataFolder.Current.Preferences : null;

    /// <summary>Shows the game in a window of this size.</summary>
    public static void Resize(Vector2 size)
    {
        IsFullScreen = false;
        if (Window != null) Window.Resize(size);
        else Size = size;
    }

    /// <summary>For work that is spread over many short frames, as loading is: the next one follows at once, and a window shows only a few of them.</summary>
    public static void SkipFramePacing() => Window?.SkipFramePacing();

    internal static void Update()
    {
        QuadView.AdvanceAll();
        Camera.UpdateAll();
        WidgetRenderer.Update();
        Painter?.Clear();
        if (Painter != null) WidgetRenderer.Draw(Painter);
        DebugGui.Update();
    }
}

/// <summary>How much work the pictures may be: lower ones are less sharp and have fewer particles.</summary>
public enum Quality { Low, Medium, High }
