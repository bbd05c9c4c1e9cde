using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a part of a larger content that the player can drag. Clips the content to its rectangle.
/// The content glides on when released, and springs back if it was dragged beyond its end.
/// </summary>
public sealed class ScrollView : Widget, IWidgetContextModifier, IPointerDown, IBeginDrag, IDrag, IEndDrag, IWheel
{
    /// <summary>Distance in canvas units by which one notch of the mouse wheel scrolls.</summary>
    const float WheelStep = 150;

    /// <summary>Fraction of the speed that is left after a second of gliding, within the content and beyond its end.</summary>
    const float Glide = 0.135f, Brake = 1e-6f;
    const float SlowestGlide = 10, SpringRate = 12;

    Vector2 seen, speed, seenBefore, told;
    Vector2? wanted;

    /// <summary>Item that the next layout moves to the middle of the view, or null.</summary>
    Transform? wantedItem;
    bool held, moving;

    /// <summary>Offset of the content in a direction in which it isn't scrolled.</summary>
    Vector2 restingOffset;

    /// <summary>The scrolled content, a child of this object. It keeps its present offset in a direction in which it isn't scrolled.</summary>
    public Transform? Content
    {
        get;
        set
        {
            field = value;
            restingOffset = value?.Offset ?? Vector2.Zero;
        }
    }

    /// <summary>Whether the content can be scrolled horizontally.</summary>
    public bool Horizontal { get; set; }

    /// <summary>Whether the content can be scrolled vertically.</summary>
    public bool Vertical { get; set; } = true;

    /// <summary>Sent with the new <see cref="NormalizedPosition"/> when it has changed.</summary>
    public Signal<Vector2> Scrolled { get; set; } = new();

    /// <summary>
    /// Scroll position: (0, 0) shows the lower left end of the content, (1, 1) the upper right.
    /// A position that was set is kept when the next layout changes the size of the content.
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            if (wanted is { } coming) return coming;
            var hidden = Hidden;
            return new(hidden.X > 0 ? seen.X / hidden.X : 0, hidden.Y > 0 ? 1 - seen.Y / hidden.Y : 1);
        }
        set
        {
            speed = Vector2.Zero;
            moving = false;
            wantedItem = null;
            wanted = Vector2.Clamp(value, Vector2.Zero, Vector2.One);
            Seen = Inside(CornerAt(wanted.Value));
        }
    }

    /// <summary>Upper left corner of the visible part, measured right and down from that of the content, in canvas units.</summary>
    Vector2 Seen
    {
        get => seen;
        set
        {
            seen = value;
            if (Content == null) return;
            var rectangle = Transform.Area;
            var content = Content.Area;
            var scale = Content.ScaleInParent;
            var place = Content.LocalPosition + new Vector3(restingOffset - Content.Offset, 0);
            if (Horizontal) place.X = rectangle.Min.X - seen.X - content.Min.X * scale.X;
            if (Vertical) place.Y = rectangle.Max.Y + seen.Y - content.Max.Y * scale.Y;
            Content.LocalPosition = place;
        }
    }

    /// <summary>How much larger the content is than the view, in canvas units.</summary>
    Vector2 Hidden => Content == null ? Vector2.Zero : Content.Size * ContentScale - Transform.Size;

    Vector2 ContentScale => new(Content!.ScaleInParent.X, Content.ScaleInParent.Y);

    /// <summary>1 for each direction in which scrolling is allowed, otherwise 0.</summary>
    Vector2 Free => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>
    /// Shows an item of the content in the middle of the view, or as close to it as the content allows. The item may be new, since the view
    /// only scrolls after the next layout.
    /// </summary>
    public void ScrollTo(Transform item)
    {
        speed = Vector2.Zero;
        moving = false;
        wantedItem = item;
    }

    public override void Draw(Painter painter) { }

    /// <summary>Stops the gliding.</summary>
    public void OnPointerDown(PointerEvent pointer) => speed = Vector2.Zero;

    public void OnBeginDrag(PointerEvent pointer)
    {
        held = true;
        moving = true;
        speed = Vector2.Zero;
        wanted = null;
        seenBefore = seen;
    }

    public void OnDrag(PointerEvent pointer)
    {
        var scale = Transform.WorldScale;
        var way = pointer.Delta / new Vector2(-scale.X, scale.Y) * Free;
        var beyond = seen - Inside(seen);
        Seen += new Vector2(beyond.X * way.X > 0 ? way.X / 3 : way.X, beyond.Y * way.Y > 0 ? way.Y / 3 : way.Y);
    }

    /// <summary>Lets the content glide on. With few frames a second, all movement of a quick flick may be in this one.</summary>
    public void OnEndDrag(PointerEvent pointer)
    {
        if (seen != seenBefore) MeasureSpeed();
        held = false;
    }

    public void OnWheel(PointerEvent pointer)
    {
        var notches = Vertical ? new(pointer.Wheel.X, -pointer.Wheel.Y) : new Vector2(pointer.Wheel.X - pointer.Wheel.Y, 0);
        speed = Vector2.Zero;
        wanted = null;
        Seen = Inside(seen + notches * Free * WheelStep);
    }

    /// <summary>Content that fits into the view can't be dragged, so a parent may be dragged instead.</summary>
    bool IDrag.CanDrag(Vector2 way) =>
        Math.Abs(way.X) > Math.Abs(way.Y) ? Horizontal && Hidden.X > 0 : Vertical && Hidden.Y > 0;

    WidgetContext IWidgetContextModifier.Modify(WidgetContext outer) => Mask.Cut(outer, Transform);

    /// <summary>Adapts the scroll position after a layout. The content may have another size, but its visible part stays in place.</summary>
    internal void UpdateAfterLayout()
    {
        if (wantedItem.IsAlive()) seen = CornerToCentre(wantedItem);
        else if (wanted is { } position) seen = CornerAt(position);
        (wanted, wantedItem) = (null, null);
        Seen = moving ? seen : Inside(seen);
    }

    protected override void OnFrame()
    {
        if (held) MeasureSpeed();
        else if (moving) Move();
        if (NormalizedPosition == told) return;
        told = NormalizedPosition;
        Scrolled.Send(told);
    }

    protected override void OnDisabled()
    {
        held = false;
        moving = false;
        speed = Vector2.Zero;
    }

    void MeasureSpeed()
    {
        if (Clock.RealDelta <= 0) return;
        speed = Vector2.Lerp(speed, (seen - seenBefore) / Clock.RealDelta, Math.Min(1, Clock.RealDelta * 15));
        seenBefore = seen;
    }

    void Move()
    {
        var beyond = seen - Inside(seen);
        for (var axis = 0; axis < 2; axis++)
        {
            speed[axis] *= MathF.Pow(beyond[axis] == 0 ? Glide : Brake, Clock.RealDelta);
            if (Math.Abs(speed[axis]) < SlowestGlide) speed[axis] = 0;
            if (Math.Abs(beyond[axis]) > 0.5f) beyond[axis] *= 1 - MathF.Exp(-SpringRate * Clock.RealDelta);
        }
        Seen += speed * Clock.RealDelta - beyond;
        moving = speed != Vector2.Zero || seen != Inside(seen);
    }

    /// <summary>Converts a normalised position to the upper left corner of the visible part.</summary>
    Vector2 CornerAt(Vector2 position) => new Vector2(position.X, 1 - position.Y) * Hidden;

    /// <summary>Returns the upper left corner of the visible part that has an item in its middle.</summary>
    Vector2 CornerToCentre(Transform item)
    {
        var (middle, content) = (Content!.FromWorld(item.PointToWorld(new(item.Area.Center, 0))), Content.Area);
        return new Vector2(middle.X - content.Min.X, content.Max.Y - middle.Y) * ContentScale - Transform.Size / 2;
    }

    /// <summary>Limits a scroll position to the content.</summary>
    Vector2 Inside(Vector2 place) => Vector2.Clamp(place, Vector2.Zero, Vector2.Max(Vector2.Zero, Hidden));
}
