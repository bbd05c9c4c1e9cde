namespace Vrex;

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
