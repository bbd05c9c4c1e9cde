using Vrex;

namespace ZuTools;

/// <summary>
/// A piece of the screen: it knows its labels and images by name, has views below it, and plays an animation set for
/// each occasion.
/// </summary>
public partial class ZuView : Component, IPointerDown
{
    static long lastID;

    /// <summary>Its place among others of its kind, by which its animations can be delayed.</summary>
    public int index;
    public ZuView? parent;

    readonly List<ZuView> children = [];
    string? id;

    static ZuView() => Game.Resetting += () => lastID = 0;

    public event Action<ZuView>? OnPointerDownHandler;
    public event Action<ZuView, ViewEvent>? OnViewEvent;

    /// <summary>Never changes, whatever becomes of the object's name.</summary>
    public string ID => id ??= $"(V-{lastID++}: {Object.Name})";

    /// <summary>For log lines; an owner can give more than the name.</summary>
    public string FullName { get => field ?? ID; set => field = $"(V-{lastID}: {value})"; }

    public string Name
    {
        get => Object.Name;
        set
        {
            if (parent == null) return;
            Object.Name = value;
            FullName = $"{parent.FullName}/{value}";
        }
    }

    public ZuViewState State { get; } = new();
    public Transform Rect => Transform;
    public IReadOnlyList<ZuView> Children => children;

    public bool IsPerformed(ViewEvent e) => State.IsPerformed(e);

    /// <summary>Takes a view in and hangs it below the rectangle, where it stays in its place.</summary>
    public ZuView AddChild(ZuView child, Transform? parentRect = null)
    {
        children.Add(child);
        child.Transform.SetParent(parentRect ?? Transform);
        ZuDebug.Log(DebugType.Registration, this, "child №{0} registered: {1}", children.Count - 1, child.ID);
        return child;
    }

    public void UnregisterChild(ZuView child) => children.Remove(child);

    public void OnPointerDown(PointerEvent pointer)
    {
        OnViewEvent?.Invoke(this, ViewEvent.MouseDown);
        OnPointerDownHandler?.Invoke(this);
    }

    /// <summary>Only a press reaches the view by itself; its owner tells it of these two.</summary>
    public void OnPointerClick(PointerEvent pointer) => OnViewEvent?.Invoke(this, ViewEvent.Click);
    public void OnPointerUp(PointerEvent pointer) => OnViewEvent?.Invoke(this, ViewEvent.MouseUp);

    /// <summary>Ends the work of this view and of all below it. The objects stay.</summary>
    public new void Destroy()
    {
        ZuDebug.Log(DebugType.ViewState, this, "Destroy(); children: {0} ", children.Count);
        State.Dying = true;
        parent?.UnregisterChild(this);
        DestroyAnimations();
    }

    public override string ToString() => ID;

    protected override void OnCreated()
    {
        _ = ID;
        PrepareSets();
    }

    protected override void OnDestroyed() => ClearSets();
}
