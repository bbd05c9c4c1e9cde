namespace Vrex;

/// <summary>Marker that may get a hideout when it receives <see cref="Message.Spawn"/>.</summary>
public class HideoutSpawner : DescribedBehaviour, ISubscriber, IHideoutSpawner
{
    public int Group { get; set; } = -1;

    /// <summary>Sizes of hideouts that fit at the marker.</summary>
    public List<HideoutSize> sizes = [HideoutSize.Small];

    /// <summary>Chance that the marker gets a hideout, 0 to 1.</summary>
    public float probability = 0.3f;

    public Vector3 Position => Transform.Position;
    public Quaternion Rotation => Transform.Rotation;
    public HideoutSize RandomSize => sizes.RandomElement();
    public override string Description => Object.Name;

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Spawn) Spawn();
    }

    public void Spawn()
    {
        if (GameRandom.Generator.NextSingle() < probability) ActionServices.Hideouts?.Instantiate(this)?.Transform.SetParent(Transform.Parent);
    }

    protected override void OnFirstFrame() => ActionServices.Hideouts?.AddSpawnerToGroup(this);
}

/// <summary>Marker at which a hideout may be placed.</summary>
public interface IHideoutSpawner
{
    /// <summary>Number of the marker's group. The markers of a group above 0 share a limit of hideouts; 0 and -1 have none.</summary>
    int Group { get; }
    Vector3 Position { get; }
    Quaternion Rotation { get; }

    /// <summary>A random one of the sizes that fit at the marker.</summary>
    HideoutSize RandomSize { get; }
}
