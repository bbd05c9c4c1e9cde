using System.Diagnostics.CodeAnalysis;
using System.Globalization;

namespace ZuTools;

/// <summary>
/// A piece of the screen: it knows its labels and images by name, has views below it, and plays an animation set for
/// each occasion.
/// </summary>
public class ZuView : Component, IPointerDown
{
    static long lastID;

    /// <summary>Its place among others of its kind, by which its animations can be delayed.</summary>
    public int index;
    public ZuView? parent;

    public Superposition superposition;

    /// <summary>Whether an occasion can wait in the queue more than once.</summary>
    public bool animDoubling;

    /// <summary>Of several for one occasion the first counts.</summary>
    public List<ZuAnimation> sets = [];

    /// <summary>All below this object, if nothing is said; those of views further down are theirs.</summary>
    public List<ZuWidget> widgets = [];

    readonly List<ZuView> children = [];
    string? id;

    readonly List<UIAnimationEvent> animationsQueue = [], animatingNow = [], cyclicStarted = [];

    Dictionary<string, ZuWidget>? widgetsDict;
    ZuTweenable? whole;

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

    /// <summary>The set for this occasion has run, or there is none.</summary>
    public event Action<ZuView, UIAnimationEvent>? OnAnimationCompleted;

    public bool IsAnimating => animatingNow.Count > 0;

    /// <summary>By name. Of two with the same one the later counts.</summary>
    public IReadOnlyDictionary<string, ZuWidget> WidgetsDict => widgetsDict ??= FindWidgets();

    /// <summary>Takes a view in and hangs it below the rectangle, where it stays in its place.</summary>
    public ZuView AddChild(ZuView child, Transform? parentRect = null)
    {
        children.Add(child);
        child.Transform.SetParent(parentRect ?? Transform);
        ZuDebug.Log(DebugType.Registration, this, "child №{0} registered: {1}", children.Count - 1, child.ID);
        return child;
    }

    /// <summary>What a row of an animation set means by this name.</summary>
    internal ZuTweenable? TargetOf(string? name) =>
        name == ZuToolBox.WholeViewAnimationTarget ? whole ??= new(Transform)
        : TryGetWidget(name ?? "", out var widget) ? widget.Target : null;

    public bool IsPerformed(ViewEvent e) => State.IsPerformed(e);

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

    public ZuAnimation? GetSet(UIAnimationEvent e)
    {
        foreach (var set in sets)
            if (set.evnt == e) return set;
        return null;
    }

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

    public void AddAnimationToQueue(UIAnimationEvent e)
    {
        if (animDoubling || !animationsQueue.Contains(e)) animationsQueue.Add(e);
    }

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

    /// <summary>A set has ended: repeats it if it is to be, and goes on with the queue.</summary>
    public void AnimationCallBack(UIAnimationEvent e)
    {
        animatingNow.Remove(e);
        OnAnimationCompleted?.Invoke(this, e);
        if (GetSet(e) is { cyclic: true } set && cyclicStarted.Contains(e))
        {
            // One without anything to show has ended at once, and would do so for ever.
            if (set.HasShown) Play(set);
            else cyclicStarted.Remove(e);
            if (superposition != Superposition.Stack) return;
        }
        if (e is UIAnimationEvent.Open or UIAnimationEvent.Enable && State.Hovered) PlayAnimation(UIAnimationEvent.MouseIn);
        else LaunchAnimationFromQueue();
    }

    /// <summary>Brings everything that runs to its end at once: where two change the same, to that of the later one.</summary>
    public void CompleteAnimations()
    {
        StopCyclicAnimations();
        foreach (var e in animatingNow.ToArray()) GetSet(e)?.Complete();
    }

    /// <summary>Stops everything where it is, and forgets what was waiting.</summary>
    public void KillAnimations()
    {
        StopCyclicAnimations();
        animationsQueue.Clear();
        animatingNow.Clear();
        foreach (var set in sets) set.Stop();
    }

    /// <summary>What repeats itself ends after this time.</summary>
    public void StopCyclicAnimations() => cyclicStarted.Clear();

    /// <summary>Takes the sets of this view and of all below it.</summary>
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

    public ZuWidget? GetWidget(string name) => TryGetWidget(name, out var widget) ? widget : null;

    public bool TryGetWidget(string name, [NotNullWhen(true)] out ZuWidget? widget)
    {
        if (WidgetsDict.TryGetValue(name, out widget) && widget.Widget.IsAlive()) return true;
        widget = null;
        ZuDebug.Warning(DebugType.Widget, this, "Can't find widget with name {0}", name);
        return false;
    }

    public void SetWidget(string name, WidgetAnimation anim, float time, int speed)
    {
        if (TryGetWidget(name, out var widget))
        {
            widget.Anim = anim;
            widget.Time = time;
            widget.Speed = speed;
        }
    }

    public void SetWidget(string name, float fill)
    {
        if (!TryGetWidget(name, out var widget)) return;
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
