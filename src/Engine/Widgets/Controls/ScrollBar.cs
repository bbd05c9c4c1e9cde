using System.Numerics;

namespace Engine;

/// <summary>Vertical scroll bar. Shows the visible part of a scroll view, and scrolls it when pressed or dragged.</summary>
public sealed class ScrollBar : Component, IPointerDown, IDrag
{
    const float ShortestThumb = 90;

    /// <summary>The scroll view that the bar controls.</summary>
    public ScrollView View { get; set; } = null!;

    /// <summary>
    /// The movable part of the bar, a child anchored in its centre. Its length shows how much of the content is
    /// visible. Hidden if the whole content is.
    /// </summary>
    public Transform Thumb { get; set; } = null!;

    /// <summary>Distance that the thumb can move, in canvas units.</summary>
    float Way => Transform.Size.Y - Thumb.Size.Y;

    public void OnPointerDown(PointerEvent pointer) => OnDrag(pointer);

    public void OnDrag(PointerEvent pointer)
    {
        var height = Transform.FromWorld(new(pointer.Position, 0)).Y - Transform.Area.Center.Y;
        if (Way > 0) View.NormalizedPosition = View.NormalizedPosition with { Y = 0.5f + height / Way };
    }

    protected override void OnFrame()
    {
        var seen = View.Transform.Size.Y / Math.Max(View.Content?.Size.Y ?? 0, 1);
        Thumb.Object.Active = seen < 1;
        var size = Thumb.Size with { Y = Math.Max(Math.Min(seen, 1) * Transform.Size.Y, ShortestThumb) };
        if (size != Thumb.Size) Thumb.Size = size;
        var place = new Vector2(0, (Math.Clamp(View.NormalizedPosition.Y, 0, 1) - 0.5f) * Way);
        if (place != Thumb.Offset) Thumb.Offset = place;
    }
}
