namespace Vrex;

/// <summary>Registry of the objects made of pieces by id. It has the network blow them apart for all participants.</summary>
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

    /// <summary>Returns the object with this id; null if there is none. An object that was destroyed is then removed from the registry.</summary>
    IFractured? Find(int id)
    {
        if (objects.GetValueOrDefault(id).AliveOrNull() is { } found) return found;
        objects.Remove(id);
        Log.Warning($"Fractured Container does not contain Fractured object id '{id}'", this);
        return null;
    }
}

/// <summary>Registry of the objects made of pieces by id. It passes on the explosions that break them apart.</summary>
public interface IFracturedContainer : IStatic
{
    void AddFracturedObject(IFractured obj);

    /// <summary>Asks the network to blow an object apart for all participants. Returns whether the request was sent.</summary>
    bool ExplosionRequest(int id, Vector3 point, float force, float radius);

    /// <summary>Blows the object with this id apart on this computer, when the network answers a request.</summary>
    void ExplosionReceive(int id, Vector3 point, float force, float radius);
}

/// <summary>Object made of pieces that an explosion breaks apart.</summary>
public interface IFractured
{
    int Id { get; }
    string Name { get; }

    /// <summary>Throws the pieces around a hit away from its point.</summary>
    void Explode(Vector3 point, float force);

    /// <summary>Throws the pieces within the radius away from a point.</summary>
    /// <param name="explosionPrefabs">Whether the object's effect is shown.</param>
    /// <param name="alsoFree">Whether pieces that are already loose are thrown again.</param>
    /// <param name="checkStructure">Whether pieces higher than a loose one fall, too.</param>
    void Explode(Vector3 point, float force, float radius, bool sound, bool explosionPrefabs, bool alsoFree, bool checkStructure);
}
