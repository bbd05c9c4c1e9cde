namespace Vrex;

/// <summary>Lets what the player gains fly to the place where that resource is shown.</summary>
public class PanelAddResources : UIBase, ISubscriber
{
    const string Gold = "resources.gold";
    const int MostIcons = 6;
    const float PopTime = 0.2f, Rest = 0.4f, Gap = 0.06f, FlightTime = 0.45f;

    public float iconSize = 80;

    /// <summary>How far from the middle the icons appear.</summary>
    public float scatter = 60;

    /// <summary>The pictures of the resources that are or were shown.</summary>
    readonly Dictionary<DataResource, Image> dict = [];

    /// <summary>What came in since the last frame.</summary>
    readonly List<(DataResource Resource, double Gain)> gains = [];

    public void Reaction(Message message, object?[] parameters)
    {
        // Coins of a ship that comes in fly up from the ship itself.
        if (message == Message.Earnings) gains.RemoveAll(static gain => gain.Resource.ReferenceId == Gold);
        if (parameters.Get<DataResource>(0) is not { } resource) return;
        if (message == Message.RegisterResourceElements && parameters.Get<Image>(0) is { } image) dict[resource] = image;
        if (message == Message.AddResources && parameters.Get<double>(0) is var gain and > 0) gains.Add((resource, gain));
    }

    /// <summary>Before the first frame, in which the bar registers what it shows.</summary>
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

    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(StaticType.UI, this);

    void Show(DataResource resource, double gain)
    {
        if (dict.GetValueOrDefault(resource).OrNone() is not { Picture: { } picture, Object.ActiveInScene: true } goal) return;
        var count = (int)Math.Clamp(gain, 1, MostIcons);
        for (var i = 0; i < count; i++) Send(MakeIcon($"{resource.ReferenceId} {i}", picture), goal.Transform, i * Gap);
    }

    Transform MakeIcon(string name, Picture picture)
    {
        var icon = new SceneObject(name, Transform);
        icon.Add<Image>(image => (image.Picture, image.CatchesPointer) = (picture, false));
        icon.Transform.Size = new(iconSize);
        icon.Transform.Offset = new Vector2(Dice.Source.NextSingle(), Dice.Source.NextSingle()) * 2 * scatter - new Vector2(scatter);
        icon.Transform.LocalScale = Vector3.Zero;
        return icon.Transform;
    }

    void Send(Transform icon, Transform goal, float delay)
    {
        if (Tweener is not { } tweens)
        {
            icon.Object.Destroy();
            return;
        }
        var pop = tweens.DOScale(icon, Vector3.One, PopTime);
        tweens.SetEase(pop, Ease.OutBack);
        tweens.SetDelay(pop, delay);
        var flight = tweens.DOLocalMove(icon, Transform.FromWorld(goal.Position), FlightTime);
        tweens.SetEase(flight, Ease.InQuad);
        tweens.SetDelay(flight, Rest + delay);
        tweens.OnComplete(flight, () => icon.Object.Destroy());
    }
}
