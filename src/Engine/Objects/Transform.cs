using System.Numerics;

namespace Engine;

/// <summary>
/// Where an object is, seen from its parent: place, rotation, scale, and for flat things a rectangle.
/// The rectangle hangs on anchors, which are fractions of the parent's rectangle; without sizes the offset
/// is simply the local position. x goes right, y up, z forward; angles are degrees.
/// </summary>
public sealed class Transform
{
    readonly List<Transform> children = [];
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), extraSize;
    Vector3 offset, scale = Vector3.One;
    Quaternion rotation = Quaternion.Identity;

    // Worked out when asked for; a stale transform has only stale ones below it.
    bool stale = true;
    Vector2 size;
    Vector3 localPosition;
    Matrix4x4 toWorld;

    internal Transform(SceneObject owner) => Object = owner;

    public SceneObject Object { get; }
    public Transform? Parent { get; private set; }
    public IReadOnlyList<Transform> Children => children;

    /// <summary>The lower left anchor, as a fraction of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => anchorMin; set { anchorMin = value; Spoil(); } }

    /// <summary>The upper right anchor. Apart from the lower left one, the rectangle stretches with its parent's.</summary>
    public Vector2 AnchorMax { get => anchorMax; set { anchorMax = value; Spoil(); } }

    /// <summary>The point of the own rectangle that is placed, and about which it turns and scales.</summary>
    public Vector2 Pivot { get => pivot; set { pivot = value; Spoil(); } }

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 Offset { get => new(offset.X, offset.Y); set => Offset3 = new(value, offset.Z); }

    /// <summary>The offset with its depth.</summary>
    public Vector3 Offset3
    {
        get => offset;
        set
        {
            if (offset == value) return;
            offset = value;
            Spoil();
        }
    }

    /// <summary>What the rectangle has in addition to the span between its anchors.</summary>
    public Vector2 ExtraSize
    {
        get => extraSize;
        set
        {
            if (extraSize == value) return;
            extraSize = value;
            Spoil();
        }
    }

    public Vector2 Size
    {
        get { Refresh(); return size; }
        set => ExtraSize = value - Span;
    }

    /// <summary>The rectangle in its own coordinates, with the pivot at (0, 0).</summary>
    public Rectangle Area { get { Refresh(); return new(-pivot * size, size); } }

    public Vector3 LocalPosition
    {
        get { Refresh(); return localPosition; }
        set => Offset3 = value - AnchorPoint;
    }

    public Quaternion LocalRotation
    {
        get => rotation;
        set
        {
            if (rotation == value) return;
            rotation = value;
            Spoil();
        }
    }

    public Vector3 LocalAngles { get => EulerAngles.From(rotation); set => LocalRotation = EulerAngles.ToRotation(value); }

    public Vector3 LocalScale
    {
        get => scale;
        set
        {
            if (scale == value) return;
            scale = value;
            Spoil();
        }
    }

    public Matrix4x4 ToWorld { get { Refresh(); return toWorld; } }

    public Vector3 Position
    {
        get { Refresh(); return toWorld.Translation; }
        set => LocalPosition = Parent?.FromWorld(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => Parent == null ? rotation : Parent.Rotation * Parent.Mirror(rotation);
        set => LocalRotation = Parent == null ? value : Parent.Mirror(Quaternion.Inverse(Parent.Rotation) * value);
    }

    public Vector3 WorldAngles { get => EulerAngles.From(Rotation); set => Rotation = EulerAngles.ToRotation(value); }

    /// <summary>The scale with that of all parents; exact while nothing between is both turned and stretched.</summary>
    public Vector3 WorldScale => Parent == null ? scale : Parent.WorldScale * scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>The place among its siblings; later ones are drawn above earlier ones.</summary>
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

    public Vector3 FromWorld(Vector3 point) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.Transform(point, inverse) : Vector3.Zero;

    public Vector3 PointToWorld(Vector3 point) => Vector3.Transform(point, ToWorld);

    /// <summary>Hangs this object below another, or at the top of the scene; it stays where it is seen, or keeps its local place.</summary>
    public void SetParent(Transform? parent, bool stay = true)
    {
        if (parent == Parent && (parent != null || Object.InScene)) return;
        if (parent != null && parent.IsBelow(this)) throw new ArgumentException($"{Object} can't hang below itself.");
        var (position, turned, scaled) = stay ? (Position, Rotation, WorldScale) : default;
        Unhook();
        Parent = parent;
        if (parent == null) Scene.AddRoot(Object);
        else parent.children.Add(this);
        Spoil();
        if (stay)
        {
            Position = position;
            Rotation = turned;
            LocalScale = parent == null ? scaled : scaled / parent.WorldScale;
        }
        StepAfterParents();
        Object.UpdateActiveInScene();
    }

    public bool IsBelow(Transform other)
    {
        for (var at = this; at != null; at = at.Parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>Leaves parent and scene for good.</summary>
    internal void RemoveFromScene()
    {
        Unhook();
        Parent = null;
    }

    /// <summary>What turns one way below a mirrored object turns the other way in the world.</summary>
    Quaternion Mirror(Quaternion turn)
    {
        var sides = Vector3.CopySign(Vector3.One, WorldScale);
        return new(turn.X * sides.Y * sides.Z, turn.Y * sides.X * sides.Z, turn.Z * sides.X * sides.Y, turn.W);
    }

    void Unhook()
    {
        if (Parent == null) Scene.RemoveRoot(Object);
        else Parent.children.Remove(this);
    }

    void StepAfterParents()
    {
        var youngest = 0L;
        for (var at = Parent; at != null; at = at.Parent) youngest = Math.Max(youngest, at.Object.HighestOrder);
        if (Object.Components.Count == 0 || Object.Components[0].Order > youngest) return;
        Object.RenewBelow();
        UpdateLoop.Reorder();
    }

    /// <summary>How much of the parent's rectangle lies between the anchors.</summary>
    Vector2 Span => Parent == null ? Vector2.Zero : Parent.Size * (anchorMax - anchorMin);

    /// <summary>The point between the anchors from which the offset counts, in the parent's coordinates.</summary>
    Vector3 AnchorPoint => Parent == null
        ? Vector3.Zero
        : new(Parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - Parent.pivot), 0);

    void Spoil()
    {
        if (stale) return;
        stale = true;
        foreach (var child in children) child.Spoil();
    }

    void Refresh()
    {
        if (!stale) return;
        size = Span + extraSize;
        localPosition = AnchorPoint + offset;
        toWorld = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateFromQuaternion(rotation);
        toWorld.Translation = localPosition;
        if (Parent != null) toWorld *= Parent.ToWorld;
        stale = false;
    }
}
