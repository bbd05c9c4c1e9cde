namespace Vrex;

/// <summary>Enlarges a window's card in a wide window, so that it uses the height there is.</summary>
public class CardSize : Component
{
    /// <summary>Largest share of the parent's width that an enlarged card takes.</summary>
    const float Share = 0.86f;

    /// <summary>Space above and below the card together, in units of the card. The title's ribbon stands out at the top.</summary>
    const float SpaceForTitle = 170;

    /// <summary>Scale that even a small card does not exceed. Below 1, the card becomes smaller than in an upright window.</summary>
    public float largest = 1.4f;

    /// <summary>Scale in an upright window. Only a game with a wide canvas needs more than 1.</summary>
    public float upright = 1;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame() =>
        Object.GetOrAdd<WidgetScale>().Factor = Display.IsWide ? MathF.Min(MathF.Max(RoomFor(Transform.Size), 1), largest) : upright;

    /// <summary>Returns the largest scale at which a card of this size and its title fit into the parent.</summary>
    float RoomFor(Vector2 size)
    {
        var room = Transform.Parent!.Size;
        return MathF.Min(room.X * Share / size.X, room.Y / (size.Y + SpaceForTitle));
    }
}
