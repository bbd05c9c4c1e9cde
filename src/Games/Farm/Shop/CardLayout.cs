namespace Vrex.UI.FARM;

/// <summary>Arranges the cards of a scroll view: in one horizontal row, or in two columns in an upright window.</summary>
public class CardLayout : Component
{
    const int UprightColumns = 2;

    /// <summary>Number of columns that keeps all cards in a single row.</summary>
    const int OneRow = 1000;

    public ScrollView view = null!;
    public Grid cards = null!;

    /// <summary>Number of cards visible in a wide window. The fraction shows a part of the next card, as a hint to scroll.</summary>
    public float inView = 4.4f;

    /// <summary>Size for which the cards are arranged now.</summary>
    Vector2 room;

    /// <summary>Scrolls to the first card.</summary>
    public void Rewind() => view.NormalizedPosition = new(0, 1);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (room == Transform.Size) return;
        room = Transform.Size;
        var cell = cards.CellSize + cards.Spacing;
        cards.Columns = Display.IsWide ? OneRow : UprightColumns;
        var scale = Display.IsWide ? Math.Min(room.X / (inView * cell.X), room.Y / cell.Y) : room.X / (cards.Columns * cell.X);
        view.Horizontal = Display.IsWide;
        view.Vertical = !Display.IsWide;
        Rewind();
        cards.Transform.Zoom = scale;
        // If there are only a few cards, centres them.
        cards.Get<LayoutItem>()!.MinSize = new(MathF.Floor(room.X / scale), 0);
    }
}
