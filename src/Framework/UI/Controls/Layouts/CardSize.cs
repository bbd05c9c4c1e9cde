namespace Vrex;

/// <summary>Enlarges a window's card in a wide window, so that it uses the height there is.</summary>
public class CardSize : Component
{
    /// <summary>Largest share of the parent's width and height that an enlarged card takes. The rest is for its title, which stands out at the top.</summary>
    const float Share = 0.86f;

    /// <summary>Scale that even a small card does not exceed. Below 1, the card becomes smaller than in an upright window.</summary>
    public float largest = 1.4f;

    /// <summary>Scale in an upright window. Only a game with a wide canvas needs more than 1.</summary>
    public float upright = 1;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        var scale = Display.Size.X > Display.Size.Y ? MathF.Min(MathF.Max(RoomFor(Transform.Size), 1), largest) : upright;
        if (scale != (Get<WidgetScale>()?.Factor ?? 1)) Object.GetOrAdd<WidgetScale>().Factor = scale;
    }

    /// <summary>Returns the scale at which a card of this size takes its largest share of the parent.</summary>
    float RoomFor(Vector2 size)
    {
        var room = Transform.Parent!.Size * Share / size;
        return MathF.Min(room.X, room.Y);
    }
}
