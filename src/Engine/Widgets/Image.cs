using System.Numerics;

namespace Engine;

/// <summary>Shows a picture.</summary>
public sealed class Image : Widget
{
    float amount = 1;

    public Picture? Picture { get; set; }

    /// <summary>Shown in place of the picture while there is one.</summary>
    public Picture? Replacement { get; set; }

    /// <summary>The parts at the picture's edges that keep their shape when it stretches, where they differ from what its file says.</summary>
    public Margins? Border { get; set; }

    /// <summary>From which side the picture is shown in part, as a bar or a clock.</summary>
    public FillKind Fill { get; set; }

    /// <summary>How much of the picture is shown, from 0 to 1, when it has a fill.</summary>
    public float Amount { get => amount; set => amount = Math.Clamp(value, 0, 1); }

    /// <summary>Makes the object as large as the picture itself.</summary>
    public void TakeNativeSize()
    {
        if ((Replacement ?? Picture) is { } shown) Transform.Size = shown.Size;
    }

    public override void Draw(Painter painter)
    {
        if ((Replacement ?? Picture) is not { } shown) return;
        var border = Border ?? shown.Border;
        if (border == default || Fill >= FillKind.Clockwise) painter.DrawPart(shown, Transform.Area, Fill, Amount, Color);
        else painter.DrawSliced(shown, FilledArea, border, Color);
    }

    /// <summary>A part of a stretched picture is a shorter one, so that a bar has both its ends at any length.</summary>
    Area FilledArea
    {
        get
        {
            var area = Transform.Area;
            var size = Fill switch
            {
                FillKind.None => area.Size,
                FillKind.FromLeft or FillKind.FromRight => new(area.Width * Amount, area.Height),
                _ => new(area.Width, area.Height * Amount),
            };
            return new(Fill is FillKind.FromRight or FillKind.FromTop ? area.Max - size : area.Min, size);
        }
    }
}
