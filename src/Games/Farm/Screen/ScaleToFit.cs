namespace Vrex.UI.FARM;

/// <summary>
/// Enlarges or shrinks its object as far as its parent has room. The object's size in the content is the least that it needs, as for a
/// canvas. It always covers its parent's rectangle, so that things at its edges stay there.
/// </summary>
public class ScaleToFit : Component
{
    /// <summary>Scale below which the object does not shrink. Its edges are then out of view.</summary>
    public float smallest;

    /// <summary>The object's size in the content, without what differs in the present window.</summary>
    Vector2 least;

    /// <summary>Size of the parent for which the object is scaled now.</summary>
    Vector2 room;

    protected override void OnCreated() => least = Transform.ExtraSize;

    protected override void OnFirstFrame() => OnFrame();

    protected override void OnFrame()
    {
        if (room == Transform.Parent!.Size) return;
        room = Transform.Parent.Size;
        Transform.ExtraSize = least;
        var needed = Transform.Size;
        Transform.Zoom = Math.Max(smallest, Math.Min(room.X / needed.X, room.Y / needed.Y));
        Transform.Size = room / Transform.Zoom;
    }
}
