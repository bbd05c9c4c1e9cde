using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The widgets that the player sees, from back to front. They are gathered once a frame; the painter draws them,
/// and the pointer of the next frame touches what was drawn.
/// </summary>
public static class WidgetRenderer
{
    /// <summary>Each canvas has that many drawing layers for itself.</summary>
    const int LayersOfCanvas = 1 << 16;

    /// <summary>How much brighter a button is while the pointer rests on it.</summary>
    const float Shine = 0.14f;

    static readonly List<VisibleWidget> widgets = [];

    /// <summary>The object of the top-most widget at this point of the window.</summary>
    /// <param name="except">Is looked through, with everything below it.</param>
    public static SceneObject? HitTest(Vector2 point, SceneObject? except = null)
    {
        VisibleWidget? top = null;
        for (var i = widgets.Count - 1; i >= 0; i--)
            if ((top == null || widgets[i].Context.Layer > top.Value.Context.Layer) && widgets[i].IsHit(point)
                && (except == null || !widgets[i].Widget.Transform.IsBelow(except.Transform))) top = widgets[i];
        return top?.Widget.Object;
    }

    /// <summary>The objects of all widgets that are seen at this point of the window, the top-most first.</summary>
    public static IEnumerable<SceneObject> VisibleAt(Vector2 point) => widgets
        .Where(visibleWidget => visibleWidget.Context.Opacity > 0 && visibleWidget.Covers(point))
        .Reverse()
        .OrderByDescending(visibleWidget => visibleWidget.Context.Layer)
        .Select(visibleWidget => visibleWidget.Widget.Object);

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
        Rectangle? clip = null;
        foreach (ref readonly var visibleWidget in CollectionsMarshal.AsSpan(widgets))
        {
            if (visibleWidget.Context.Opacity <= 0) continue;
            if (clip != visibleWidget.Context.Clip)
            {
                if (clip != null) painter.PopClip();
                clip = visibleWidget.Context.Clip;
                if (clip is { } rectangle) painter.PushClip(rectangle);
            }
            Draw(visibleWidget, painter);
        }
        if (clip != null) painter.PopClip();
    }

    static void Draw(in VisibleWidget visibleWidget, Painter painter)
    {
        painter.ToWindow = visibleWidget.ToWindow;
        painter.PixelsPerUnit = visibleWidget.Context.PixelsPerUnit;
        painter.Opacity = visibleWidget.Context.Opacity;
        painter.Layer = visibleWidget.Context.Layer;
        try
        {
            visibleWidget.Widget.Draw(painter);
            if (Pointer.HoveredButton is { } button && visibleWidget.Widget is Image image && image.Transform.IsBelow(button.Transform)) Brighten(image, painter);
        }
        catch (Exception error) { Log.Error(error, visibleWidget.Widget); }
    }

    static void Brighten(Image image, Painter painter)
    {
        painter.AddsLight = true;
        painter.Opacity *= Shine;
        image.Draw(painter);
        painter.AddsLight = false;
    }

    static void Gather(Transform at, WidgetContext widgetContext)
    {
        if (!at.Object.ActiveInScene || at.Object.IsBeingDestroyed) return;
        var components = at.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IWidgetContextModifier own && components[i].IsOn) widgetContext = own.Modify(widgetContext);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Widget { IsOn: true } widget) widgets.Add(new(widget, widgetContext));
        for (var i = 0; i < at.Children.Count; i++) Gather(at.Children[i], widgetContext);
    }
}
