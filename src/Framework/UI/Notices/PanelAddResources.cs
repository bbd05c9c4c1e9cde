namespace Vrex;

/// <summary>Animates gains of resources: icons fly to the resource's counter, which adds the gain when they land.</summary>
public class PanelAddResources : UIBase, ISubscriber
{
    const int MostIcons = 6;
    const float PopTime = 0.2f, Rest = 0.4f, Gap = 0.06f, FlightTime = 0.45f;

    /// <summary>Size of the flying icons, in canvas units.</summary>
    public float iconSize = 80;

    /// <summary>Greatest distance from the panel's centre at which icons appear, in canvas units, along each axis.</summary>
    public float scatter = 60;

    /// <summary>The counters that have been registered, by resource.</summary>
    readonly Dictionary<DataResource, ItemResource> dict = [];

    /// <summary>Gains received since the last frame.</summary>
    readonly List<(DataResource Resource, double Gain)> gains = [];

    public void Reaction(Message message, object?[] parameters)
    {
        if (parameters.Get<DataResource>(0) is not { } resource) return;
        if (message == Message.RegisterResourceElements && parameters.Get<ItemResource>(0) is { } counter) dict[resource] = counter;
        if (message != Message.AddResources || parameters.Get<double>(0) is not (> 0 and var gain)) return;
        gains.Add((resource, gain));
        Counter(resource)?.DeferGain(gain);
    }

    /// <summary>Subscribes before the first frame, in which the resource bar registers its counters.</summary>
    protected override void OnCreated()
    {
        base.OnCreated();
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }

    protected override void OnFrame()
    {
        foreach (var (resource, gain) in gains) Show(resource, gain);
        gains.Clear();
    }

    ItemResource? Counter(DataResource resource) => dict.GetValueOrDefault(resource).AliveOrNull();

    /// <summary>Sends icons to the counter. The last one carries the gain.</summary>
    void Show(DataResource resource, double gain)
    {
        if (Counter(resource) is not { } counter) return;
        if (counter.image is not { Picture: { } picture, Object.ActiveInScene: true })
        {
            counter.Land(gain);
            return;
        }
        var last = (int)Math.Clamp(gain, 1, MostIcons) - 1;
        for (var i = 0; i <= last; i++) Send(MakeIcon($"{resource.ReferenceId} {i}", picture), counter, i * Gap, i == last ? gain : 0);
    }

    Transform MakeIcon(string name, Picture picture)
    {
        var icon = new SceneObject(name, Transform);
        icon.Add<Image>(image => (image.Picture, image.CatchesPointer) = (picture, false));
        icon.Transform.Size = new(iconSize);
        icon.Transform.Offset = new Vector2(GameRandom.Effects.NextSingle(), GameRandom.Effects.NextSingle()) * 2 * scatter - new Vector2(scatter);
        icon.Transform.LocalScale = Vector3.Zero;
        return icon.Transform;
    }

    void Send(Transform icon, ItemResource counter, float delay, double gain)
    {
        if (Tweener == null)
        {
            Land();
            return;
        }
        Tween.Scale(icon, Vector3.One, PopTime, Ease.OutBack).WithDelay(delay);
        Tween.Move(icon, Transform.FromWorld(counter.image!.Transform.Position).AsVector2(), FlightTime, Ease.InQuad).WithDelay(Rest + delay).OnComplete(Land);

        void Land()
        {
            icon.Object.Destroy();
            counter.AliveOrNull()?.Land(gain);
        }
    }
}
