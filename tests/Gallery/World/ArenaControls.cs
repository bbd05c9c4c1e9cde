using Vrex;

namespace Gallery;

/// <summary>The arena's buttons: each sends what a game would.</summary>
public sealed class ArenaControls : Component
{
    bool isFar;

    public void Zoom() => SendToUI(Message.Zoom, (isFar = !isFar) ? 1f : 0f);
    public void SwitchProjection() => SendToUI(Message.SwitchCamera);
    public void ToBase() => Open(Page.Base);
    public void ToShop() => Open(Page.Shop);
    public void ToHangar() => SendToUI(Message.ToHangar);
    public void Respawn() => ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Respawn);

    /// <summary>Who has died may watch from the slots; each further press goes on to the next, as the key does.</summary>
    public void Die()
    {
        ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Destroy);
        ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Button, ButtonKey.SwitchCamera, ButtonMode.Down);
    }

    /// <summary>In the shop a drag spins the view, and must not send the unit off.</summary>
    void Open(Page page)
    {
        isFar = false;
        (ActionServices.GameManager?.Current as PController)?.SetControlled(page != Page.Shop);
        SendToUI(Message.RequestPage, page);
    }

    static void SendToUI(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);
}

/// <summary>Draws on the floor what is otherwise unseen: the way of its object, or the spawn points below it.</summary>
public sealed class PathMarker : Component
{
    public Template? mark;
    public Color color = Color.White;

    protected override void OnFirstFrame()
    {
        foreach (var spawn in Object.GetAllBelow<Spawn>()) Mark(spawn.Transform);
        if (Get<Way>() is not { } way) return;
        foreach (var point in way.Waypoints) Mark(point.Transform);
        var corners = way.Mode == PatrolMode.Cycle ? [.. way.Waypoints, way.Waypoints[0]] : way.Waypoints;
        var line = Object.GetOrAdd<Polyline>();
        (line.Points, line.Colors) = ([.. corners.Select(point => point.Position + new Vector3(0, 0.08f, 0))], [color, color]);
    }

    void Mark(Transform place) => mark!.Create(place).Get<MeshView>()!.Material = new() { Color = color };
}
