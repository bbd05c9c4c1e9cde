namespace Vrex;

/// <summary>Base class of windows, panels, buttons and list entries.</summary>
public abstract class UIBase : DescribedBehaviour
{
    /// <summary>Id of the tutorial that limits what the player may do until it is completed.</summary>
    public string dataTutorialId = "tutorials.main";

    /// <summary>Press animation for the buttons of this element. While one press is animated, others are ignored.</summary>
    protected readonly PressEffect pressEffect = new();

    public float Width => Transform.ExtraSize.X;
    public float Height => Transform.ExtraSize.Y;

    /// <summary>The player's progress in the tutorial; null in games without tutorials.</summary>
    protected DataTutorial? DataTutorial =>
        field ??= GetDatas<DataCollection>(ReferenceType.Tutorials)?.Dictionary.GetValueOrDefault(dataTutorialId) as DataTutorial;

    /// <summary>Runs an action after a delay in seconds, even if this element has been destroyed by then.</summary>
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

    /// <summary>Sets up the element and its buttons. Called on creation, before the first frame of any object.</summary>
    protected virtual void Init() { }

    /// <summary>Returns the parent for the list entry with this index.</summary>
    protected virtual Transform? GetItemsParent(int index) => null;

    /// <summary>Creates a list entry for each of the player's items in a collection, all below one parent.</summary>
    protected virtual List<T> DrawItems<T>(Transform? root, DataCollection dataCollection, UIItemType itemType, params object?[] parameters) where T : class =>
        DrawItems<T>(_ => root, dataCollection, itemType, parameters);

    /// <summary>Creates a list entry for each of the player's items in a collection. <see cref="GetItemsParent"/> gives the parent of each entry.</summary>
    protected virtual List<T> DrawItems<T>(DataCollection dataCollection, UIItemType itemType, params object?[] parameters) where T : class =>
        DrawItems<T>(GetItemsParent, dataCollection, itemType, parameters);

    /// <summary>Creates a list entry for each record of a collection that is meant to be drawn.</summary>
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

    /// <summary>Creates an entry and adds it to the list. If its template is missing, nothing is added.</summary>
    static void Draw<T>(List<T> drawn, Transform? parent, UIItemType itemType, object?[] parameters) where T : class
    {
        if (itemType.Create<T>(parent, parameters) is { } entry) drawn.Add(entry);
    }
}

/// <summary>An element that sends messages to subscribers. The UI hub subscribes to windows and relays what they send to all others.</summary>
public abstract class UISender : UIBase, ISender
{
    readonly SubscriberList subscribers = new();

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);
    public void Event(Message message, params object?[] parameters) => subscribers.Send(message, parameters);
}
