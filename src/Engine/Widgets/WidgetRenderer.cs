using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Draws all visible widgets, from back to front, and finds the widget at a position. The
/// list of widgets is renewed once per frame, so the pointer touches what was drawn last.
/// </summary>
public static class WidgetRenderer
{
    /// <summary>Number of the painter's layers reserved for each canvas.</summary>
    const int LayersOfCanvas = 1 << 16;

    /// <summary>Strength with which a button is brightened while the pointer is over it, from 0 to 1.</summary>
    const float Shine = 0.14f;

    static readonly List<VisibleWidget> widgets = [];

    /// <summary>Returns the object of the topmost widget that a click at this position in window pixels would hit, or null.</summary>
    /// <param name="except">An object that is ignored with everything below it, or null.</param>
    public static SceneObject? HitTest(Vector2 point, SceneObject? except = null)
    {
        VisibleWidget? top = null;
        for (var i = widgets.Count - 1; i >= 0; i--)
            if ((top == null || widgets[i].Context.Layer > top.Value.Context.Layer) && widgets[i].IsHit(point)
                && (except == null || !widgets[i].Widget.Transform.IsBelow(except.Transform))) top = widgets[i];
        return top?.Widget.Object;
    }

    /// <summary>Returns the objects of all visible widgets at this position in window pixels, the topmost first. Includes widgets that receive no clicks.</summary>
    public static IEnumerable<SceneObject> VisibleAt(Vector2 point) => widgets
        .Where(visibleWidget => visibleWidget.Context.Opacity > 0 && visibleWidget.Covers(point))
        .Reverse()
        .OrderByDescending(visibleWidget => visibleWidget.Context.Layer)
        .Select(visibleWidget => visibleWidget.Widget.Object);

    /// <summary>Runs the layouts, and renews the list of visible widgets.</summary>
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
        var toWindow = visibleWidget.ToWindow;
        painter.Snapping = visibleWidget.Widget.Motion.Follow(ref toWindow);
        painter.ToWindow = toWindow;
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

    /// <summary>Draws an image a second time as added light.</summary>
    static void Brighten(Image image, Painter painter)
    {
        painter.AddsLight = true;
        painter.Opacity *= Shine;
        image.Draw(painter);
        painter.AddsLight = false;
    }

    /// <summary>Adds the active widgets on an object and below it to the list.</summary>
    static void Gather(Transform at, WidgetContext widgetContext)
    {
        if (!at.Object.ActiveInScene || at.Object.IsBeingDestroyed || at.Variant.IsLeftOut) return;
        widgetContext = widgetContext with { PixelsPerUnit = widgetContext.PixelsPerUnit * at.LastingScale.X };
        var components = at.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IWidgetContextModifier own && components[i].IsOn) widgetContext = own.Modify(widgetContext);
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Widget { IsOn: true } widget) widgets.Add(new(widget, widgetContext));
        for (var i = 0; i < at.Children.Count; i++) Gather(at.Children[i], widgetContext);
    }
}
