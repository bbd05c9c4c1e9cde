namespace Vrex;

/// <summary>Shows a ring around its object while the player could use the object or aims at it. The ring stays level even if the object is tilted.</summary>
public class Highlight : Component, IHighlightableObject, IHighlightable
{
    /// <summary>Template of the ring. Its mesh gets the colour.</summary>
    public Template? ring;

    /// <summary>Size of the ring, as a factor on its template.</summary>
    public float size = 1;

    /// <summary>Colour for an object that can be used. An object aimed at gets the colour of its team.</summary>
    public Color color = Color.White;

    SceneObject? shown;

    public string Label => Get<INetPlayer>()?.NickName ?? Object.Name;
    public Transform Pivot => Transform;
    public int Team => Get<INetPlayer>()?.TeamID ?? Spawn.NoTeam;

    bool IHighlightable.IsOn => shown != null;

    public void SetHighlighted(bool value)
    {
        if (value) On(color);
        else Off();
    }

    public void On(Color color)
    {
        shown ??= ring?.Create();
        if (shown == null) return;
        shown.Transform.LocalScale = new(size);
        shown.Transform.Position = Transform.Position;
        if (shown.GetBelow<MeshView>() is { } view) view.Material = view.Material with { Color = color };
    }

    public void Off()
    {
        shown.AliveOrNull()?.Destroy();
        shown = null;
    }

    protected override void OnFrame() => shown.AliveOrNull()?.Transform.Position = Transform.Position;
    protected override void OnDisabled() => Off();
}
