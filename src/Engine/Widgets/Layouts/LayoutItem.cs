using System.Numerics;

namespace Engine;

/// <summary>Tells the layout of its parent which size its object should have. Values of 0 are ignored.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>Wanted width and height in canvas units. 0 leaves that side as it is.</summary>
    public Vector2 PreferredSize { get; set; }

    /// <summary>Smallest width and height in canvas units.</summary>
    public Vector2 MinSize { get; set; }

    /// <summary>Whether the parent's layout leaves this object out.</summary>
    public bool Ignored { get; set; }

    /// <summary>Returns the size that an object should have in a layout: its current size, unless its components ask for another.</summary>
    /// <param name="width">Width that the object must take; null if it is free.</param>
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

    /// <summary>Returns the component that determines the size of an object's content, or null. Disabled ones are ignored.</summary>
    static IMeasured? Contents(Transform item)
    {
        var components = item.Object.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is IMeasured measured && components[i].Enabled) return measured;
        return null;
    }
}

/// <summary>Makes its object as large as its content: the text of a label, or the children of a layout.</summary>
public sealed class SizeFitter : Component
{
    /// <summary>Whether the width follows the content.</summary>
    public bool Width { get; set; }

    /// <summary>Whether the height follows the content.</summary>
    public bool Height { get; set; }
}
