using Vrex;

namespace Gallery;

/// <summary>Builds with blocks: a tap on the field adds a block at the current height, and a tap on a block removes it.</summary>
public sealed class BlockBuilder : DescribedBehaviour, ISubscriber
{
    public Template? block;
    public Transform? field;
    public Color[] colors = [];

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.Movement) field!.LocalPosition += Vector3.UnitY * parameters.Int();
        if (message != Message.Hit || parameters.Get<SceneObject>(0) is not { } tapped) return;
        if (tapped.Tag == "Cube") tapped.Destroy();
        else Set(Vector3.Round(parameters.Get<Vector3>(0)));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    void Set(Vector3 place)
    {
        var set = block!.Create(Transform);
        set.Transform.Position = place;
        set.Get<MeshView>()!.Material = new() { Color = colors[(int)place.Y % colors.Length] };
    }
}
