namespace Vrex;

/// <summary>Puts cover that suits the map at the markers of a level.</summary>
public interface IHideouts : IStatic
{
    void AddSpawnerToGroup(IHideoutSpawner spawner);
    SceneObject? Instantiate(IHideoutSpawner spawner);
}

/// <summary>A marker at which a hideout may stand.</summary>
public interface IHideoutSpawner
{
    /// <summary>-1 for none.</summary>
    int Group { get; }
    Vector3 Position { get; }
    Quaternion Rotation { get; }
    HideoutSize RandomSize { get; }
}

public enum HideoutSize { Small = 0, Medium = 1, Big = 2 }
