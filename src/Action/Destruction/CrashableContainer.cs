namespace Vrex;

/// <summary>Knows the props of the level by their ids, and restores them all when the player goes back to the hangar.</summary>
public class CrashableContainerSingle : StaticBehaviour, ICrashableContainer
{
    readonly Dictionary<int, ICrashable> objects = [];

    public override StaticType StaticType => StaticType.CrashableContainer;

    public void AddCrashableObject(ICrashable obj)
    {
        if (obj.Id == -1) Log.Error($"Crashable object '{obj.Name}' has '-1' id!!! Recalculate id!", this);
        else objects[obj.Id] = obj;
    }

    public void RemoveCrashableObject(ICrashable obj)
    {
        if (objects.GetValueOrDefault(obj.Id) == obj) objects.Remove(obj.Id);
    }

    /// <summary>There is nobody to ask.</summary>
    public virtual bool DestroyRequest(int id) => false;

    public void DestroyReceive(int id) => Find(id)?.Death();

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.DestroyObjectReceive) DestroyReceive(parameters.Int());
        else if (message == Message.ToHangar) RestoreAll();
        else if (IsHangarLoaded(message, parameters)) objects.Clear();
    }

    internal static bool IsHangarLoaded(Message message, object?[] parameters) =>
        message == Message.LevelLoaded && parameters.Get<IMapEntity>(0)?.MapType == MapType.Hangar;

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    protected ICrashable? Find(int id)
    {
        var found = objects.GetValueOrDefault(id).AliveOrNull();
        if (found == null) Log.Warning($"Crashable Container does not contain crashable object id '{id}'", this);
        return found;
    }

    void RestoreAll()
    {
        foreach (var prop in objects.Values.ToArray()) prop.AliveOrNull()?.Restore();
    }
}

/// <summary>The same in a match with others: a request goes to the network, and the prop breaks for all when that answers.</summary>
public class CrashableContainer : CrashableContainerSingle
{
    public override bool DestroyRequest(int id)
    {
        if (Find(id) == null) return false;
        Log.Info($"Crashable Container contains crashable object id '{id}'", this);
        Event(Message.DestroyObjectRequest, id);
        return true;
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        AddSubscriber(ExtensionsBase.Instance(StaticType.NetEventsDispatcher)!);
        ExtensionsBase.AddSubscriber(StaticType.NetEventsDispatcher, this);
    }
}

/// <summary>Knows the props of the level by their ids.</summary>
public interface ICrashableContainer : IStatic
{
    void AddCrashableObject(ICrashable obj);
    void RemoveCrashableObject(ICrashable obj);
    bool DestroyRequest(int id);
    void DestroyReceive(int id);
}
