namespace Vrex;

/// <summary>The base of windows, panels, buttons and list entries.</summary>
public abstract class UIBase : DescribedBehaviour
{
    /// <summary>The tutorial during which some of what players do has to wait.</summary>
    public string dataTutorialId = "tutorials.main";

    /// <summary>For the buttons that an element wires by itself: one press at a time.</summary>
    protected readonly PressEffect pressEffect = new();

    public float Width => Transform.ExtraSize.X;
    public float Height => Transform.ExtraSize.Y;

    /// <summary>Not every game has tutorials.</summary>
    protected DataTutorial? DataTutorial =>
        field ??= GetDatas<DataCollection>(ReferenceType.Tutorials)?.Dictionary.GetValueOrDefault(dataTutorialId) as DataTutorial;

    /// <summary>Runs the action after that many seconds, even if this element has gone by then.</summary>
    public static void DelayedAction(float delay, Action action)
    {
        if (Tweener is not { } tweens) return;
        var timer = tweens.CreateSequence(null, -1);
        tweens.AppendInterval(timer, delay);
        tweens.OnComplete(timer, action);
    }

    protected static T? GetRef<T>(ReferenceType type, string id) where T : class => ExtensionsBase.GetRef<T>(type, id);
    protected static T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection => ExtensionsBase.GetRefs<T>(type);
    protected static T? GetData<T>(ReferenceType type, string id) where T : class => ExtensionsBase.GetData<T>(type, id);
    protected static T? GetDatas<T>(ReferenceType type) where T : DataCollection => ExtensionsBase.GetDatas<T>(type);

    protected override void OnCreated() => Init();
    protected override void OnDisabled() => pressEffect.Reset();

    /// <summary>Wires the element up, before anything has its first frame.</summary>
    protected virtual void Init() { }

    /// <summary>Where the entry with that index in a list goes.</summary>
    protected virtual Transform? GetItemsParent(int index) => null;

    /// <summary>Makes an entry for everything that the player has of a kind, all below one parent.</summary>
    protected virtual List<T> DrawItems<T>(Transform? root, DataCollection dataCollection, UIItemType itemType, params object?[] parameters) where T : class =>
        DrawItems<T>(_ => root, dataCollection, itemType, parameters);

    /// <summary>As the other one, each below the parent that <see cref="GetItemsParent"/> names.</summary>
    protected virtual List<T> DrawItems<T>(DataCollection dataCollection, UIItemType itemType, params object?[] parameters) where T : class =>
        DrawItems<T>(GetItemsParent, dataCollection, itemType, parameters);

    /// <summary>Makes an entry for every record of a kind.</summary>
    protected virtual List<T> DrawItems<T>(Transform? root, ReferenceCollection referenceCollection, UIItemType itemType, params object?[] parameters) where T : class
    {
        var drawn = new List<T>();
        for (var i = 0; i < referenceCollection.ItemsSorted.Count; i++)
            if (referenceCollection.ItemsSorted[i] is { Draw: true } record) Draw(drawn, root, itemType, [.. parameters, record, i]);
        return drawn;
    }

    static List<T> DrawItems<T>(Func<int, Transform?> parentOf, DataCollection items, UIItemType itemType, object?[] parameters) where T : class
    {
        var drawn = new List<T>();
        for (var i = 0; i < items.ItemsSorted.Count; i++)
        {
            var item = items.ItemsSorted[i];
            if (item.Reference is not { } record) Log.Error($"{item.ReferenceId} reference is null");
            else if (!record.Draw) Log.Error($"{item.ReferenceId} !item.Reference.Draw");
            else Draw(drawn, parentOf(i), itemType, [.. parameters, item, i]);
        }
        return drawn;
    }

    /// <summary>Without a template there is no entry, and no gap in the list.</summary>
    static void Draw<T>(List<T> drawn, Transform? parent, UIItemType itemType, object?[] parameters) where T : class
    {
        if (itemType.Create<T>(parent, parameters) is { } entry) drawn.Add(entry);
    }
}

/// <summary>An element that tells its subscribers what happens to it. The hub subscribes to windows, and so every window hears them.</summary>
public abstract class UISender : UIBase, ISender
{
    readonly SubscriberList subscribers = new();

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
}
