using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The widgets that the player sees, from back to front. They are gathered once a frame; the painter draws them,
/// and the pointer of the next frame touches what was drawn.
/// </summary>
public static class Stage
{
    /// <summary>Each canvas has that many drawing layers for itself.</summary>
    const int LayersOfCanvas = 1 << 16;

    /// <summary>How much brighter a button is while the pointer rests on it.</summary>
    const float Shine = 0.14f;

    static readonly List<Shown> widgets = [];

    /// <summary>The object of the top-most widget at this point of the window.</summary>
    /// <param name="except">Is looked through, with everything below it.</param>
    public static SceneObject? At(Vector2 point, SceneObject? except = null)
    {
        Shown? top = null;
        for (var i = widgets.Count - 1; i >= 0; i--)
            if ((top == null || widgets[i].Setting.Layer > top.Value.Setting.Layer) && widgets[i].IsHit(point)
                && (except == null || !widgets[i].Widget.Transform.IsBelow(except.Transform))) top = widgets[i];
        return top?.Widget.Object;
    }

    /// <summary>The objects of all widgets that are seen at this point of the window, the top-most first.</summary>
    public static IEnumerable<SceneObject> AllAt(Vector2 point) => widgets
        .Where(shown => shown.Setting.Opacity > 0 && shown.Covers(point))
        .Reverse()
        .OrderByDescending(shown => shown.Setting.Layer)
        .Select(shown => shown.Widget.Object);

    internal static void Update()
    {
        widgets.Clear();
        var canvases = Canvas.InOrder();
        for (var i = 0; i < canvases.Count; i++)
        {
            canvases[i].FitWindow();
            Layout.Update(canvases[i].Transform);
            Gather(canvases[i].Transform, new(canvases[i].ScaleFactor, i * LayersOfCanvas));
        }
    }

    internal static void Draw(Painter painter)
    {
        Area? clip = null;
        foreach (ref readonly var shown in CollectionsMarshal.AsSpan(widgets))
        {
            if (shown.Setting.Opacity <= 0) continue;
            if (clip != shown.Setting.Clip)
            {
                if (clip != null) painter.PopClip();
                clip = shown.Setting.Clip;
                if (clip is { } area) painter.PushClip(area);
            }
            Draw(shown, painter);
        }
        if (clip != null) painter.PopClip();
    }

    static void Draw(in Shown shown, Painter painter)
    {
        painter.ToWindow = shown.ToWindow;
        painter.PixelsPerUnit = shown.Setting.PixelsPerUnit;
        painter.Opacity = shown.Setting.Opacity;
        painter.Layer = shown.Setting.Layer;
        try
        {
            shown.Widget.Draw(painter);
            if (Pointer.Inviting is { } button && shown.Widget is Image image && image.Transform.IsBelow(button.Transform)) Brighten(image, painter);
        }
        catch (Exception error) { Log.Error(error, shown.Widget); }
    }

    static void Brighten(Image image, Painter painter)
    {
        painter.AddsLight = true;
        painter.Opacity *= Shine;
        image.Draw(painter);
        painter.AddsLight = false;
    }

    static void Gather(Transform at, Setting setting)
    {
        if (!at.Object.ActiveInScene || at.Object.IsGoing) return;
        var components = at.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is ISetting own && components[i].IsOn) setting = own.Change(setting);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Widget { IsOn: true } widget) widgets.Add(new(widget, setting));
        for (var i = 0; i < at.Children.Count; i++) Gather(at.Children[i], setting);
    }
}
