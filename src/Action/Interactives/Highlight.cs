namespace Vrex;

/// <summary>Lays a ring round its object while the player could use it or aims at it. The ring stays level however the object lies.</summary>
public class Highlight : Component, IHighlightableObject, IHighlightable
{
    /// <summary>Its mesh takes the colour.</summary>
    public Template? ring;
    public float size = 1;

    /// <summary>For what can be used. What is aimed at takes its team's.</summary>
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
