namespace Vrex;

/// <summary>Registry of a level's breakable props by id, for single-player games. It restores all props when the player returns to the hangar.</summary>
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

    /// <summary>Returns false, since there is no network to ask.</summary>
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

/// <summary>
/// Registry of a level's breakable props by id, for matches with others. A request to break a prop goes to the network, and
/// the prop breaks for all when the answer comes.
/// </summary>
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

/// <summary>Registry of a level's breakable props by id.</summary>
public interface ICrashableContainer : IStatic
{
    void AddCrashableObject(ICrashable obj);
    void RemoveCrashableObject(ICrashable obj);

    /// <summary>Asks the network to break a prop for all participants. Returns whether the request was sent.</summary>
    bool DestroyRequest(int id);

    /// <summary>Breaks the prop with this id on this computer, when the network answers a request.</summary>
    void DestroyReceive(int id);
}
