/*
 * Finds a view's images and labels by name and passes new values on to them. The first lookup
 * builds a dictionary from the widgets list, which is filled from the scene objects if it is
 * empty, and later lookups reuse it. The setters that go through TryGetWidget leave a warning and
 * change nothing if the name is missing. Animation rows get their targets here too.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Vrex;

namespace ZuTools;

public partial class ZuView
{
    /// <summary>All below this object, if nothing is said; those of views further down are theirs.</summary>
    public List<ZuWidget> widgets = [];

    /// <summary>
    /// Built once and not reset here, so a widget added to the list or renamed after the first
    /// lookup isn't found by its new name.
    /// </summary>
    Dictionary<string, ZuWidget>? widgetsDict;
    ZuTweenable? whole;

    /// <summary>By name. Of two with the same one the later counts.</summary>
    public IReadOnlyDictionary<string, ZuWidget> WidgetsDict => widgetsDict ??= FindWidgets();

    public ZuWidget? GetWidget(string name) => TryGetWidget(name, out var widget) ? widget : null;

    public bool TryGetWidget(string name, [NotNullWhen(true)] out ZuWidget? widget)
    {
        // An entry can outlast its component, so one that is no longer alive counts as missing.
        if (WidgetsDict.TryGetValue(name, out widget) && widget.Widget.IsAlive()) return true;
        widget = null;
        ZuDebug.Warning(DebugType.Widget, this, "Can't find widget with name {0}", name);
        return false;
    }

    public void SetWidget(string name, WidgetAnimation anim, float time, int speed)
    {
        if (TryGetWidget(name, out var widget)) (widget.Anim, widget.Time, widget.Speed) = (anim, time, speed);
    }

    public void SetWidget(string name, float fill)
    {
        if (!TryGetWidget(name, out var widget)) return;
        // An image only stores this as its next fill. A label stores the number as its text key,
        // with a point in any culture: 0.5 gives "0.5".
        if (widget.IsImage) widget.SetFill(fill);
        else widget.SetText(fill.ToString(CultureInfo.InvariantCulture));
    }

    public void SetWidget(string name, Color color, bool withAlpha) => GetWidget(name)?.SetColor(color, withAlpha);
    public void SetWidget(string name, Vector2 size) => GetWidget(name)?.SetSize(size, relative: false);
    public void SetWidget(string name, string text) => GetWidget(name)?.SetText(text);
    public void SetWidget(string name, Picture? picture, bool setNativeSize) => GetWidget(name)?.SetImage(picture, setNativeSize);
    public void SetWidget(string name, byte[] bytes, bool setNativeSize) => GetWidget(name)?.SetImage(bytes, setNativeSize);

    /// <summary>Shows or hides the first widget of that name, or the first of all.</summary>
    public void EnableWidget(string name, bool enable)
    {
        // Reading the property fills the list if it was empty; otherwise Find could have nothing
        // to search.
        _ = WidgetsDict;
        if (widgets.Find(widget => name == "" || widget.Name == name)?.Widget is { } found) found.Object.Active = enable;
    }

    /// <summary>What a row of an animation set means by this name.</summary>
    internal ZuTweenable? TargetOf(string? name) =>
        name == ZuToolBox.WholeViewAnimationTarget ? whole ??= new(Transform)
        : TryGetWidget(name ?? "", out var widget) ? widget.Target : null;

    Dictionary<string, ZuWidget> FindWidgets()
    {
        if (widgets.Count == 0) ZuToolBox.GetFreeWidgets(Transform, widgets);
        var found = new Dictionary<string, ZuWidget>();
        foreach (var widget in widgets) found[widget.Name] = widget;
        return found;
    }
}
