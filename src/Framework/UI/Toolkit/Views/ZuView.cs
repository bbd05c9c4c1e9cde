using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace ZuTools;

/// <summary>An element of the user interface. It finds its labels and images by name, can contain other views, and plays animations on events.</summary>
public class ZuView : Component, IPointerDown
{
    static long lastID;

    /// <summary>Position among its siblings, used to delay its animations.</summary>
    public int index;
    public ZuView? parent;

    /// <summary>What a new animation does to those already running.</summary>
    public Superposition superposition;

    /// <summary>Whether the same event can wait in the animation queue more than once.</summary>
    public bool animDoubling;

    /// <summary>Animations of the view. If several belong to one event, the first is used.</summary>
    public List<ZuAnimation> sets = [];

    /// <summary>Images and labels of the view. If empty, all below this object are used, except those of nested views.</summary>
    public List<ZuWidget> widgets = [];

    readonly List<ZuView> children = [];
    string? id;

    readonly List<UIAnimationEvent> animationsQueue = [], animatingNow = [], cyclicStarted = [];

    Dictionary<string, ZuWidget>? widgetsDict;
    ZuTweenable? whole;

    static ZuView() => Game.Resetting += () => lastID = 0;

    /// <summary>Raised when the pointer presses the view.</summary>
    public event Action<ZuView>? OnPointerDownHandler;

    /// <summary>Raised when the pointer presses, releases or clicks the view.</summary>
    public event Action<ZuView, ViewEvent>? OnViewEvent;

    /// <summary>Unique id. It stays the same when the object is renamed.</summary>
    public string ID => id ??= $"(V-{lastID++}: {Object.Name})";

    /// <summary>Name for log lines. It may include the names of parent views.</summary>
    public string FullName { get => field ?? ID; set => field = $"(V-{lastID}: {value})"; }

    /// <summary>Name of the scene object. Only views with a parent view can be renamed.</summary>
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

    /// <summary>Raised when the animation for an event has ended, or at once if the view has none for that event.</summary>
    public event Action<ZuView, UIAnimationEvent>? OnAnimationCompleted;

    public bool IsAnimating => animatingNow.Count > 0;

    /// <summary>Images and labels by name. If two have the same name, the later one is used.</summary>
    public IReadOnlyDictionary<string, ZuWidget> WidgetsDict => widgetsDict ??= FindWidgets();

    /// <summary>Adds a view as a child, below the given transform or below this view. It keeps its position in the world.</summary>
    public ZuView AddChild(ZuView child, Transform? parentRect = null)
    {
        children.Add(child);
        child.Transform.SetParent(parentRect ?? Transform);
        ZuDebug.Log(DebugType.Registration, this, "child №{0} registered: {1}", children.Count - 1, child.ID);
        return child;
    }

    /// <summary>Returns the part of the view that an animation row names; null if there is none.</summary>
    internal ZuTweenable? TargetOf(string? name) =>
        name == ZuToolBox.WholeViewAnimationTarget ? whole ??= new(Transform)
        : TryGetWidget(name ?? "", out var widget) ? widget.Target : null;

    /// <summary>Whether the view is in the state to which this event leads.</summary>
    public bool IsPerformed(ViewEvent e) => State.IsPerformed(e);

    /// <summary>Removes a view from the list of children. Its scene object stays.</summary>
    public void UnregisterChild(ZuView child) => children.Remove(child);

    public void OnPointerDown(PointerEvent pointer)
    {
        OnViewEvent?.Invoke(this, ViewEvent.MouseDown);
        OnPointerDownHandler?.Invoke(this);
    }

    /// <summary>Reports a click. The view only receives presses by itself; its owner must call this method and <see cref="OnPointerUp"/>.</summary>
    public void OnPointerClick(PointerEvent pointer) => OnViewEvent?.Invoke(this, ViewEvent.Click);

    /// <summary>Reports that the pointer was released over the view. To be called by the owner of the view.</summary>
    public void OnPointerUp(PointerEvent pointer) => OnViewEvent?.Invoke(this, ViewEvent.MouseUp);

    /// <summary>Removes the animations of this view and all views below it, and detaches it from its parent view. The scene objects stay.</summary>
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

    /// <summary>Returns the animation for an event, or null if there is none.</summary>
    public ZuAnimation? GetSet(UIAnimationEvent e)
    {
        foreach (var set in sets)
            if (set.evnt == e) return set;
        return null;
    }

    /// <summary>Plays the animation for an event, or queues it if <see cref="superposition"/> is Stack and another is running.</summary>
    public void PlayAnimation(UIAnimationEvent e)
    {
        if (superposition != Superposition.Stack && GetSet(e) != null)
        {
            if (superposition == Superposition.Break) StopCyclicAnimations();
            animationsQueue.Clear();
        }
        AddAnimationToQueue(e);
        if (superposition != Superposition.Stack || !IsAnimating) LaunchAnimationFromQueue();
    }

    /// <summary>Adds the animation for an event to the queue without starting it.</summary>
    public void AddAnimationToQueue(UIAnimationEvent e)
    {
        if (animDoubling || !animationsQueue.Contains(e)) animationsQueue.Add(e);
    }

    /// <summary>Starts the first animation in the queue, if there is one.</summary>
    public void LaunchAnimationFromQueue()
    {
        if (animationsQueue.Count == 0) return;
        var next = animationsQueue[0];
        animationsQueue.RemoveAt(0);
        if (GetSet(next) is not { } set)
        {
            AnimationCallBack(next);
            return;
        }
        if (set.cyclic && !cyclicStarted.Contains(next)) cyclicStarted.Add(next);
        Play(set);
    }

    /// <summary>Called when an animation ends. Repeats a cyclic animation and continues with the queue.</summary>
    public void AnimationCallBack(UIAnimationEvent e)
    {
        animatingNow.Remove(e);
        OnAnimationCompleted?.Invoke(this, e);
        if (GetSet(e) is { cyclic: true } set && cyclicStarted.Contains(e))
        {
            // An animation without anything to show ends at once, so repeating it would never stop.
            if (set.HasShown) Play(set);
            else cyclicStarted.Remove(e);
            if (superposition != Superposition.Stack) return;
        }
        if (e is UIAnimationEvent.Open or UIAnimationEvent.Enable && State.Hovered) PlayAnimation(UIAnimationEvent.MouseIn);
        else LaunchAnimationFromQueue();
    }

    /// <summary>Jumps to the end of all running animations. If two change the same property, the later one decides.</summary>
    public void CompleteAnimations()
    {
        StopCyclicAnimations();
        foreach (var e in animatingNow.ToArray()) GetSet(e)?.Complete();
    }

    /// <summary>Stops all animations where they are and clears the queue.</summary>
    public void KillAnimations()
    {
        StopCyclicAnimations();
        animationsQueue.Clear();
        animatingNow.Clear();
        foreach (var set in sets) set.Stop();
    }

    /// <summary>Lets cyclic animations end after their current round.</summary>
    public void StopCyclicAnimations() => cyclicStarted.Clear();

    /// <summary>Removes the animations of this view and all views below it.</summary>
    public void DestroyAnimations()
    {
        ClearSets();
        for (var i = children.Count - 1; i >= 0; i--) children[i].DestroyAnimations();
    }

    void Play(ZuAnimation set)
    {
        animatingNow.Remove(set.evnt);
        animatingNow.Add(set.evnt);
        set.Play(index);
    }

    void PrepareSets()
    {
        foreach (var set in sets)
        {
            set.view = this;
            foreach (var row in set.items) row.CheckErrors(this);
        }
    }

    void ClearSets()
    {
        foreach (var set in sets) set.Clear();
    }

    /// <summary>Returns the image or label with this name. Null with a log entry if there is none.</summary>
    public ZuWidget? GetWidget(string name) => TryGetWidget(name, out var widget) ? widget : null;

    public bool TryGetWidget(string name, [NotNullWhen(true)] out ZuWidget? widget)
    {
        if (WidgetsDict.TryGetValue(name, out widget) && widget.Widget.IsAlive()) return true;
        widget = null;
        ZuDebug.Warning(DebugType.Widget, this, "Can't find widget with name {0}", name);
        return false;
    }

    /// <summary>Sets how changes of a widget's value are animated.</summary>
    public void SetWidget(string name, WidgetAnimation anim, float time, int speed)
    {
        if (TryGetWidget(name, out var widget))
        {
            widget.Anim = anim;
            widget.Time = time;
            widget.Speed = speed;
        }
    }

    /// <summary>Stores a value that the owner of the view has to show: the fill of an image, or the number on a label.</summary>
    public void SetWidget(string name, float fill)
    {
        if (!TryGetWidget(name, out var widget)) return;
        if (widget.IsImage) widget.SetFill(fill);
        else widget.SetText(fill.ToString(CultureInfo.InvariantCulture));
    }

    public void SetWidget(string name, Color color, bool withAlpha) => GetWidget(name)?.SetColor(color, withAlpha);
    public void SetWidget(string name, Vector2 size) => GetWidget(name)?.SetSize(size, relative: false);

    /// <summary>Stores a text key for the owner of the view. The label still shows the same text.</summary>
    public void SetWidget(string name, string text) => GetWidget(name)?.SetText(text);
    public void SetWidget(string name, Picture? picture, bool setNativeSize) => GetWidget(name)?.SetImage(picture, setNativeSize);
    public void SetWidget(string name, byte[] bytes, bool setNativeSize) => GetWidget(name)?.SetImage(bytes, setNativeSize);

    /// <summary>Shows or hides the first widget with this name. With an empty name, the first widget of the view.</summary>
    public void EnableWidget(string name, bool enable)
    {
        _ = WidgetsDict;
        if (widgets.Find(widget => name == "" || widget.Name == name)?.Widget is { } found) found.Object.Active = enable;
    }

    Dictionary<string, ZuWidget> FindWidgets()
    {
        if (widgets.Count == 0) ZuToolBox.GetFreeWidgets(Transform, widgets);
        var found = new Dictionary<string, ZuWidget>();
        foreach (var widget in widgets) found[widget.Name] = widget;
        return found;
    }
}
