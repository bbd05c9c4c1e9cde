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

    protected override void OnEnabled() => OnFrame();

    protected override void OnFrame()
    {
        if (Transform.Parent == null) return;
        var (size, room) = (Transform.Size, Transform.Parent.Size);
        var fitting = MathF.Max(1, MathF.Min(room.X / PhoneWidth, room.X * Share / size.X));
        // A card that is stretched between top and bottom fits at any scale.
        if (Transform.Anchors.Min.Y == Transform.Anchors.Max.Y) fitting = MathF.Min(fitting, room.Y / (size.Y + SpaceForTitle));
        Transform.Zoom = Math.Clamp(fitting, Smallest, largest);
    }
}
