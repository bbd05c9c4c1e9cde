using System.Numerics;

namespace Engine;

/// <summary>
/// Places the children of its object, in every frame before it is drawn. They keep their own size, unless they have a
/// <see cref="SizeFitter"/> or <see cref="LayoutItem"/>. Switched off, it leaves everything where it is.
/// </summary>
public abstract class Layout : Component, IMeasured
{
    readonly List<Transform> items = [];

    public Margins Padding { get; set; }

    /// <summary>Where the children go when there is room left: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Align { get; set; } = new(0, 1);

    public abstract Vector2 PreferredSize(float width);
    internal abstract void Arrange();

    /// <summary>Lays out an object and all below it at once, for those who can't wait for the end of the frame.</summary>
    public static void Update(Transform top)
    {
        if (!top.Object.ActiveInScene || top.Object.IsBeingDestroyed) return;
        if (top.Object.Get<SizeFitter>() is { IsOn: true }) top.Size = LayoutItem.SizeOf(top);
        if (top.Object.Get<Layout>() is { IsOn: true } layout) layout.Arrange();
        for (var i = 0; i < top.Children.Count; i++) Update(top.Children[i]);
        if (top.Object.Get<ScrollView>() is { IsOn: true } view) view.UpdateAfterLayout();
    }

    /// <summary>The children that take part, in their order.</summary>
    protected List<Transform> Items()
    {
        items.Clear();
        for (var i = 0; i < Transform.Children.Count; i++)
        {
            var child = Transform.Children[i].Object;
            if (child is { Active: true, IsBeingDestroyed: false } && child.Get<LayoutItem>() is not { Ignored: true }) items.Add(child.Transform);
        }
        return items;
    }

    protected Vector2 PaddingSize => new(Padding.Width, Padding.Height);

    /// <summary>The alignment counted from the top, as the children are.</summary>
    protected Vector2 AlignFromTop => new(Align.X, 1 - Align.Y);

    /// <param name="corner">The child's upper left corner, counted right and down from that of the padded area.</param>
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

/// <summary>A component that knows how large it would like to be, for the layouts around it.</summary>
public interface IMeasured
{
    /// <summary>The size it prefers when it may be that wide.</summary>
    Vector2 PreferredSize(float width);
}
