using Vrex;

namespace Gallery;

/// <summary>Buttons of the arena scene. Each sends the message that a game would send.</summary>
public sealed class ArenaControls : Component
{
    bool isFar;

    public void Zoom() => SendToUI(Message.Zoom, (isFar = !isFar) ? 1f : 0f);
    public void SwitchProjection() => SendToUI(Message.SwitchCamera);
    public void ToBase() => Open(Page.Base);
    public void ToShop() => Open(Page.Shop);
    public void ToHangar() => SendToUI(Message.ToHangar);
    public void Respawn() => ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Respawn);

    /// <summary>Kills the player's unit, and shows the scene from the next camera for spectators.</summary>
    public void Die()
    {
        ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Destroy);
        ExtensionsBase.Reaction(StaticType.CameraSwitcher, Message.Button, ButtonKey.SwitchCamera, ButtonMode.Down);
    }

    /// <summary>Opens a page. In the shop, dragging turns the camera, so the unit must not react to it.</summary>
    void Open(Page page)
    {
        isFar = false;
        (ActionServices.GameManager?.Current as PController)?.SetControlled(page != Page.Shop);
        SendToUI(Message.RequestPage, page);
    }

    static void SendToUI(Message message, params object?[] parameters) => ExtensionsBase.Reaction(StaticType.UI, message, parameters);
}

/// <summary>Draws the patrol path of its object, or the spawn points below it, on the floor.</summary>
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
