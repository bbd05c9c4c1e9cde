using System.Numerics;

namespace Engine;

/// <summary>Says what size its object wants from the layout around it; a part that is 0 says nothing.</summary>
public sealed class LayoutItem : Component
{
    public Vector2 PreferredSize { get; set; }
    public Vector2 MinSize { get; set; }

    /// <summary>The layout leaves this object alone.</summary>
    public bool Ignored { get; set; }

    /// <summary>The size that an object wants: its own, if nothing on it knows better.</summary>
    /// <param name="width">The width that it has to take.</param>
    internal static Vector2 SizeOf(Transform item, float? width = null)
    {
        var size = item.Size;
        if (width is { } given) size.X = given;
        if (item.Object.Get<SizeFitter>() is { Enabled: true } fitter && Contents(item) is { } measured)
        {
            if (fitter.Width && width == null) size.X = measured.PreferredSize(float.PositiveInfinity).X;
            if (fitter.Height) size.Y = measured.PreferredSize(size.X).Y;
        }
        if (item.Object.Get<LayoutItem>() is not { } wish) return size;
        if (wish.PreferredSize.X > 0 && width == null) size.X = wish.PreferredSize.X;
        if (wish.PreferredSize.Y > 0) size.Y = wish.PreferredSize.Y;
        return Vector2.Max(size, wish.MinSize);
    }

    /// <summary>A layout that is switched off has no say in the size either.</summary>
    static IMeasured? Contents(Transform item)
    {
        var components = item.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IMeasured measured && components[i].Enabled) return measured;
        return null;
    }
}

/// <summary>Makes its object as large as what it holds: the text of a label, or the children of a layout.</summary>
public sealed class SizeFitter : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; }
}
