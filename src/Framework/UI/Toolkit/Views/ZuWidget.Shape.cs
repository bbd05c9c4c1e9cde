/*
 * Reads and changes a widget's size, place, scale, angles and colour through its transform and its
 * image or label. The property setters call the Set methods with absolute values, so the limits
 * there, such as no negative size, hold for both. Where a method is told to work relatively, it
 * adds to a current value first.
 */
namespace ZuTools;

public partial class ZuWidget
{
    public Vector2 Size { get => Transform.ExtraSize; set => SetSize(value, relative: false); }

    /// <summary>Reads the place in the parent, but writes the offset from the anchors.</summary>
    public Vector3 Position { get => Transform.LocalPosition; set => SetPos(new(value.X, value.Y), relative: false); }
    public Vector3 Scale { get => Transform.LocalScale; set => SetScale(new(value.X, value.Y), relative: false); }

    /// <summary>Reads the angles in the world, but writes those in the parent.</summary>
    public Vector3 Rotation { get => Transform.WorldAngles; set => SetRot(value, relative: false); }
    public Color Color { get => Widget!.Color; set => SetColor(value, withAlpha: true); }
    public float Alpha { get => Color.A; set => SetColor(Color with { A = value }, withAlpha: true); }

    /// <summary>
    /// Each axis is limited by itself: (10, 5) changed by (-20, 3) gives (0, 8).
    /// </summary>
    public void SetSize(Vector2 size, bool relative) =>
        Transform.ExtraSize = Vector2.Max(Vector2.Zero, relative ? Transform.ExtraSize + size : size);

    public void SetPos(Vector2 pos, bool relative) => Transform.Offset3 = new(relative ? Transform.Offset + pos : pos, 0);
    /// <summary>
    /// The sum is passed on as absolute, because a relative call would add the unchanged Y to
    /// itself.
    /// </summary>
    public void SetXPos(float x, bool relative) => SetPos(new(relative ? Transform.Offset.X + x : x, Transform.Offset.Y), relative: false);
    public void SetYPos(float y, bool relative) => SetPos(new(Transform.Offset.X, relative ? Transform.Offset.Y + y : y), relative: false);

    public void SetScale(Vector2 scale, bool relative)
    {
        if (relative) scale += new Vector2(Transform.LocalScale.X, Transform.LocalScale.Y);
        // Z is set to 1 whatever it was before.
        Transform.LocalScale = new(Vector2.Max(Vector2.Zero, scale), 1);
    }

    public void SetRot(Vector3 rot, bool relative) => Transform.LocalAngles = relative ? Transform.WorldAngles + rot : rot;
    /// <summary>
    /// Without withAlpha the current alpha stays, so a half transparent widget remains so in its
    /// new colour.
    /// </summary>
    public void SetColor(Color color, bool withAlpha) => Widget!.Color = withAlpha ? color : color with { A = Color.A };
}
