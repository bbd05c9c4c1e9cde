namespace Vrex.UI.FARM;

/// <summary>Puts the cards of a scroll view in one row that goes sideways or, in an upright window, in two columns that go down.</summary>
public class CardLayout : Component
{
    const int UprightColumns = 2, OneRow = 1000;

    public ScrollView view = null!;
    public Grid cards = null!;

    /// <summary>How many cards of a row are seen in a wide window. A part of one tells that there are more.</summary>
    public float inView = 4.4f;

    Vector2 room;

    /// <summary>Shows the first cards.</summary>
    public void Rewind() => view.NormalizedPosition = new(0, 1);

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (room == Transform.Size) return;
        room = Transform.Size;
        var isUpright = room.Y > room.X;
        var cell = cards.CellSize + cards.Spacing;
        var scale = isUpright ? room.X / (UprightColumns * cell.X) : Math.Min(room.X / (inView * cell.X), room.Y / cell.Y);
        view.Horizontal = !isUpright;
        view.Vertical = isUpright;
        cards.Columns = isUpright ? UprightColumns : OneRow;
        Rewind();
        // After the rewind, which places the cards by the size that they had.
        (cards.Transform.Offset, cards.Transform.LocalScale) = (Vector2.Zero, new(scale, scale, 1));
        // A few cards stand in the middle.
        cards.Get<LayoutItem>()!.MinSize = new(MathF.Floor(room.X / scale), 0);
    }
}
