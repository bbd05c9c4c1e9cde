using System.Numerics;

namespace Engine;

/// <summary>
/// Base class of components that arrange the children of their object in every frame.
/// Children keep their own size, unless they have a <see cref="SizeFitter"/> or <see
/// cref="LayoutItem"/>. A disabled layout leaves its children where they are.
/// </summary>
public abstract class Layout : Component, IMeasured
{
    readonly List<Transform> items = [];

    /// <summary>Space between the edges of the object and its children.</summary>
    public Margins Padding { get; set; }

    /// <summary>Where the children are placed if there is space left: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Align { get; set; } = new(0, 1);

    public abstract Vector2 PreferredSize(float width);

    /// <summary>Sets the positions and sizes of the children.</summary>
    internal abstract void Arrange();

    /// <summary>Updates the layouts of an object and everything below it at once. Only needed if the new sizes are used before the end of the frame.</summary>
    public static void Update(Transform top)
    {
        if (!top.Object.ActiveInScene || top.Object.IsBeingDestroyed || top.Variant.IsLeftOut) return;
        if (top.Object.Get<SizeFitter>() is { IsOn: true }) top.Size = LayoutItem.SizeOf(top);
        if (top.Object.Get<Layout>() is { IsOn: true } layout) layout.Arrange();
        for (var i = 0; i < top.Children.Count; i++) Update(top.Children[i]);
        if (top.Object.Get<ScrollView>() is { IsOn: true } view) view.UpdateAfterLayout();
    }

    /// <summary>Returns the children that take part in the layout, in their order.</summary>
    protected List<Transform> Items()
    {
        items.Clear();
        for (var i = 0; i < Transform.Children.Count; i++)
        {
            var child = Transform.Children[i].Object;
            if (child is { Active: true, IsBeingDestroyed: false, Transform.Variant.IsLeftOut: false } && child.Get<LayoutItem>() is not { Ignored: true }) items.Add(child.Transform);
        }
        return items;
    }

    /// <summary>Sum of the horizontal and vertical padding.</summary>
    protected Vector2 PaddingSize => new(Padding.Width, Padding.Height);

    /// <summary>The alignment with y measured from the top, as needed for arranging children.</summary>
    protected Vector2 AlignFromTop => new(Align.X, 1 - Align.Y);

    /// <summary>Sets the position and size of a child.</summary>
    /// <param name="corner">The child's upper left corner, measured right and down from that of the area inside the padding.</param>
    protected void Place(Transform child, Vector2 corner, Vector2 size)
    {
        var rectangle = Transform.Area;
        child.Size = size;
        child.LocalPosition = new(
            rectangle.Min.X + Padding.Left + corner.X + size.X * child.Pivot.X,
            rectangle.Max.Y - Padding.Top - corner.Y - size.Y * (1 - child.Pivot.Y),
            child.LocalPosition.Z);
    }
}

/// <summary>A component that can tell the size it needs, such as a label or a layout.</summary>
public interface IMeasured
{
    /// <summary>Returns the size that the component needs if this width is available.</summary>
    Vector2 PreferredSize(float width);
}
