namespace Vrex;

/// <summary>Knows by their ids the things that are made to fly apart, and has the network blast them for all.</summary>
public class FracturedContainer : StaticBehaviour, IFracturedContainer
{
    readonly Dictionary<int, IFractured> objects = [];

    public override StaticType StaticType => StaticType.FracturedContainer;

    public void AddFracturedObject(IFractured obj)
    {
        if (obj.Id == -1) Log.Error($"Fractured object '{obj.Name}' has '-1' id!!! Recalculate id!", this);
        else objects[obj.Id] = obj;
    }

    public bool ExplosionRequest(int id, Vector3 point, float force, float radius)
    {
        if (Find(id) == null) return false;
        Log.Info($"Fractured Container contains Fractured object id '{id}'", this);
        Event(Message.FracturedRequest, id, point, force, radius);
        return true;
    }

    public void ExplosionReceive(int id, Vector3 point, float force, float radius) =>
        Find(id)?.Explode(point, force, radius, sound: false, explosionPrefabs: true, alsoFree: false, checkStructure: true);

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.FracturedReceive) ExplosionReceive(parameters.Int(), parameters.Get<Vector3>(0), parameters.Get<float>(0), parameters.Get<float>(1));
        else if (CrashableContainerSingle.IsHangarLoaded(message, parameters)) objects.Clear();
    }

    protected override void OnFirstFrame()
    {
        if (ExtensionsBase.Instance(StaticType.NetEventsDispatcher) is not { } dispatcher) return;
        AddSubscriber(dispatcher);
        dispatcher.AddSubscriber(this);
    }

    /// <summary>What has been destroyed leaves when it is next asked for.</summary>
    IFractured? Find(int id)
    {
        if (objects.GetValueOrDefault(id).AliveOrNull() is { } found) return found;
        objects.Remove(id);
        Log.Warning($"Fractured Container does not contain Fractured object id '{id}'", this);
        return null;
    }
}

/// <summary>Knows the things that are made of pieces, and relays the blasts that part them.</summary>
public interface IFracturedContainer : IStatic
{
    void AddFracturedObject(IFractured obj);
    bool ExplosionRequest(int id, Vector3 point, float force, float radius);
    void ExplosionReceive(int id, Vector3 point, float force, float radius);
}

/// <summary>A thing that is made of pieces.</summary>
public interface IFractured
{
    int Id { get; }
    string Name { get; }

    void Explode(Vector3 point, float force);
    void Explode(Vector3 point, float force, float radius, bool sound, bool explosionPrefabs, bool alsoFree, bool checkStructure);
}
