namespace Vrex;

/// <summary>Makes a window's card as large as the room there is beyond that of a phone, and smaller if it would be cut off.</summary>
public class CardSize : Component
{
    /// <summary>Width of a phone, in canvas units. Cards have their usual size there.</summary>
    const float PhoneWidth = 1080;

    /// <summary>Largest share of the parent's width that an enlarged card takes.</summary>
    const float Share = 0.86f;

    /// <summary>Space above and below the card together, in units of the card. The title's ribbon stands out at the top.</summary>
    const float SpaceForTitle = 170;

    const float Smallest = 0.5f;

    /// <summary>Scale that even a small card does not exceed.</summary>
    public float largest = 1.4f;

    /// <summary>Height that the content of a card needs if the card is stretched between top and bottom, in units of the card.</summary>
    public float leastHeight;

    /// <summary>
    /// Height that an enlarged card leaves free in an upright window, above and below together, such as for the counters in the upper
    /// corners. A wide window has room for them beside the card, and a stretched card has margins.
    /// </summary>
    public float around;

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (Transform.Parent == null) return;
        var (size, room) = (Transform.Size, Transform.Parent.Size);
        var fitting = MathF.Max(1, MathF.Min(room.X / PhoneWidth, room.X * Share / size.X));
        var isStretched = Transform.Anchors.Min.Y < Transform.Anchors.Max.Y;
        var scale = Transform.LastingScale.Y;
        var needed = (isStretched ? leastHeight + room.Y / scale - size.Y : size.Y + SpaceForTitle) * scale / Transform.Zoom;
        if (!isStretched && !Display.IsWide) fitting = MathF.Min(fitting, MathF.Max(1, (room.Y - around) / needed));
        fitting = MathF.Min(fitting, room.Y / needed);
        Transform.Zoom = Math.Clamp(fitting, Smallest, largest);
    }
}
