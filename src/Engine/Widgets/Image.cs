namespace Engine;

/// <summary>Shows a picture.</summary>
public sealed class Image : Widget
{
    float amount = 1;

    public Picture? Picture { get; set; }

    /// <summary>Shown in place of the picture while there is one.</summary>
    public Picture? Replacement { get; set; }

    /// <summary>The parts at the picture's edges that keep their shape when it stretches.</summary>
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
        if (Fill != FillKind.None) painter.DrawPart(shown, Transform.Area, Fill, Amount, Color);
        else if (Border is { } border) painter.DrawSliced(shown, Transform.Area, border, Color);
        else painter.Draw(shown, Transform.Area, Color);
    }
}
