using System.Numerics;

namespace Engine;

/// <summary>
/// Position, rotation and scale of an object relative to its parent, and for UI objects a rectangle. The
/// rectangle is attached to anchors, which are fractions of the parent's rectangle. For objects without
/// sizes the offset is simply the local position. x goes right, y up, z forward. Angles are in degrees.
/// </summary>
public sealed class Transform
{
    /// <summary>How much the squared length of a rotation may differ from 1. Each calculation with rotations rounds it a little.</summary>
    const float RotationTolerance = 1e-5f;

    readonly List<Transform> children = [];
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), extraSize;
    Vector3 offset, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;

    // The following values are computed when read. If a transform is out of date, so are all transforms below it.
    bool stale = true;
    Vector2 size;
    Vector3 localPosition;
    Matrix4x4 toWorld;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent { get; private set; }

    /// <summary>What differs in an upright window. Sizes and positions contain it, but offset, anchors and local scale don't.</summary>
    public LayoutVariant Upright { get; set { field = value; Invalidate(); } } = LayoutVariant.None;

    /// <summary>What differs in a wide window, like <see cref="Upright"/>.</summary>
    public LayoutVariant Wide { get; set { field = value; Invalidate(); } } = LayoutVariant.None;

    /// <summary>
    /// Lasting scale of a widget and everything below it, 1 by default. Pictures and letters are painted for this size. The
    /// local scale is left to animations, which only stretch them. An object that is stretched between its anchors still
    /// spans its parent.
    /// </summary>
    public float Zoom
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Invalidate();
        }
    } = 1;

    /// <summary>What differs in the present window.</summary>
    internal LayoutVariant Variant => ReferenceEquals(Upright, Wide) || !Display.IsWide ? Upright : Wide;

    public IReadOnlyList<Transform> Children => children;

    /// <summary>Lower left anchor, as a fraction of the parent's rectangle from 0 to 1.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Invalidate(); } }

    /// <summary>
    /// Upper right anchor, as a fraction of the parent's rectangle from 0 to 1. If it
    /// differs from the lower left one, the rectangle stretches with the parent's.
    /// </summary>
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Invalidate(); } }

    /// <summary>The two anchors in the present window.</summary>
    public (Vector2 Min, Vector2 Max) Anchors => (anchorMin + Variant.AnchorMin, anchorMax + Variant.AnchorMax);

    /// <summary>Point of the rectangle that is positioned and about which it rotates and scales, as a fraction of the rectangle from 0 to 1.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; Invalidate(); } }

    /// <summary>Distance from the anchors to the pivot, in the parent's units.</summary>
    public Vector2 Offset { get => new(offset.X, offset.Y); set => Offset3 = new(value, offset.Z); }

    /// <summary>Distance from the anchors to the pivot, in the parent's units, with the depth as z.</summary>
    public Vector3 Offset3
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            Invalidate();
        }
    }

    /// <summary>Size that the rectangle has in addition to the distance between its anchors. Negative values make it smaller.</summary>
    public Vector2 ExtraSize
    {
        get => extraSize;
        set
        {
            if (extraSize == value) return;
            extraSize = value;
            Invalidate();
        }
    }

    /// <summary>Width and height of the rectangle, in the object's own units.</summary>
    public Vector2 Size
    {
        get { Refresh(); return size; }
        set => ExtraSize = value - Span - Variant.ExtraSize;
    }

    /// <summary>The rectangle in the object's own coordinates, with the pivot at (0, 0).</summary>
    public Rectangle Area { get { Refresh(); return new(-pivot * size, size); } }

    /// <summary>Position of the pivot relative to the parent's pivot, in the parent's units.</summary>
    public Vector3 LocalPosition
    {
        get { Refresh(); return localPosition; }
        set => Offset3 = value - AnchorPoint - Variant.Offset;
    }

    /// <summary>
    /// Rotation relative to the parent. The default value means "not turned". Its length stays 1, also for an object that turns a little in
    /// each frame: rounding errors would distort it after some hours.
    /// </summary>
    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (value == default) value = Quaternion.Identity;
            if (rotation == value) return;
            rotation = Math.Abs(value.LengthSquared() - 1) < RotationTolerance ? value : Quaternion.Normalize(value);
            Invalidate();
        }
    }

    /// <summary>Rotation relative to the parent, as angles in degrees.</summary>
    public Vector3 LocalAngles { get => EulerAngles.From(rotation); set => LocalRotation = EulerAngles.ToRotation(value); }

    /// <summary>Scale relative to the parent, without <see cref="Zoom"/> and what differs in the present window.</summary>
    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Invalidate();
        }
    }

    /// <summary>Matrix that converts the object's own coordinates to world coordinates.</summary>
    public Matrix4x4 ToWorld { get { Refresh(); return toWorld; } }

    /// <summary>Position in the world. For widgets, x and y are window pixels from the lower left corner.</summary>
    public Vector3 Position
    {
        get { Refresh(); return toWorld.Translation; }
        set => LocalPosition = Parent?.FromWorld(value) ?? value;
    }

    /// <summary>Rotation in the world.</summary>
    public Quaternion Rotation
    {
        get => Parent == null ? rotation : Parent.Rotation * Parent.Mirror(rotation);
        set => LocalRotation = Parent == null ? value : Parent.Mirror(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>Rotation in the world, as angles in degrees.</summary>
    public Vector3 WorldAngles { get => EulerAngles.From(Rotation); set => Rotation = EulerAngles.ToRotation(value); }

    /// <summary>The object's scale multiplied by that of all its parents. Not exact if a parent is both rotated and scaled unevenly.</summary>
    public Vector3 WorldScale => (Parent?.WorldScale ?? Vector3.One) * ScaleInParent;

    /// <summary>Scale relative to the parent, with all that belongs to it.</summary>
    internal Vector3 ScaleInParent => scale * LastingScale;

    /// <summary>Scale that pictures and letters are painted for: <see cref="Zoom"/> and what differs in the present window.</summary>
    public Vector3 LastingScale => Variant.Scale * Zoom;

    /// <summary>Direction of the object's x axis in the world, with length 1.</summary>
    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);

    /// <summary>Direction of the object's y axis in the world, with length 1.</summary>
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);

    /// <summary>Direction of the object's z axis in the world, with length 1.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Index among the parent's children, 0 for a root object. UI objects with a higher index are drawn in front.</summary>
    public int SiblingIndex
    {
        get => Parent?.children.IndexOf(this) ?? 0;
        set
        {
            if (Parent == null) return;
            Parent.children.Remove(this);
            Parent.children.Insert(Math.Clamp(value, 0, Parent.children.Count), this);
        }
    }

    /// <summary>Converts a point from world coordinates to the object's own.</summary>
    public Vector3 FromWorld(Vector3 point) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    /// <summary>Converts a point from the object's own coordinates to the world's.</summary>
    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);

    /// <summary>Moves the object below another parent, or makes it a root object if that is null.</summary>
    /// <param name="stay">Whether the object keeps its position, rotation and scale in the world; otherwise it keeps the local ones.</param>
    public void SetParent(Transform? parent, bool stay = true)
    {
        if (parent == Parent && (parent != null || Object.InScene)) return;
        if (parent != null && parent.IsBelow(this)) throw new ArgumentException($"{Object} can't hang below itself.");
        var (position, turned, scaled) = stay ? (Position, Rotation, WorldScale) : default;
        Detach();
        Parent = parent;
        if (parent == null) Scene.AddRoot(Object);
        else parent.children.Add(this);
        Invalidate();
        if (stay)
        {
            Position = position;
            Rotation = turned;
            LocalScale = scaled / ((parent?.WorldScale ?? Vector3.One) * LastingScale);
        }
        StepAfterParents();
        Object.UpdateActiveInScene();
    }

    /// <summary>Whether this is the other transform or anywhere below it.</summary>
    public bool IsBelow(Transform other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>Removes the object from its parent and from the scene.</summary>
    internal void RemoveFromScene()
    {
        Detach();
        Parent = null;
    }

    /// <summary>Adapts a rotation to the mirroring by negative scales: below a mirrored object, rotations run the other way in the world.</summary>
    Quaternion Mirror(Quaternion turn)
    {
        var sides = Vector3.CopySign(Vector3.One, WorldScale);
        return new(turn.X * sides.Y * sides.Z, turn.Y * sides.X * sides.Z, turn.Z * sides.X * sides.Y, turn.W);
    }

    void Detach()
    {
        if (Parent == null) Scene.RemoveRoot(Object);
        else Parent.children.Remove(this);
    }

    /// <summary>Moves the components behind those of all parents in the update order, if they aren't there already.</summary>
    void StepAfterParents()
    {
        var youngest = 0L;
        for (var at = Parent; at != null; at = at.Parent) youngest = Math.Max(youngest, at.Object.HighestOrder);
        if (Object.Components.Count == 0 || Object.Components[0].UpdateOrder > youngest) return;
        Object.RenewBelow();
        UpdateLoop.Reorder();
    }

    /// <summary>Distance between the two anchors, in the object's own units.</summary>
    Vector2 Span => Parent == null ? Vector2.Zero : Parent.Size * (Anchors.Max - Anchors.Min) / new Vector2(LastingScale.X, LastingScale.Y);

    /// <summary>Point between the anchors from which the offset is measured, in the parent's coordinates.</summary>
    Vector3 AnchorPoint => Parent == null
        ? Vector3.Zero
        : new(Parent.Size * (Vector2.Lerp(Anchors.Min, Anchors.Max, pivot) - Parent.pivot), 0);

    /// <summary>Marks the computed values of this transform and all below it as out of date.</summary>
    internal void Invalidate()
    {
        if (stale) return;
        stale = true;
        foreach (var child in children) child.Invalidate();
    }

    void Refresh()
    {
        if (!stale) return;
        size = Span + extraSize + Variant.ExtraSize;
        localPosition = AnchorPoint + offset + Variant.Offset;
        toWorld = Matrix4x4.CreateScale(ScaleInParent) * Matrix4x4.CreateFromQuaternion(rotation);
        toWorld.Translation = localPosition;
        if (Parent != null) toWorld *= Parent.ToWorld;
        stale = false;
    }
}
