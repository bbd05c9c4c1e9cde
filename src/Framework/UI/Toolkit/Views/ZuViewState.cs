namespace ZuTools;

/// <summary>What a view is in: open or closed, usable or not, chosen or not, and what the pointer does to it.</summary>
public class ZuViewState
{
    public bool Opened { get; set; }
    public bool Enabled { get; set; } = true;
    public bool Selected { get; set; }
    public bool Hovered { get; set; }
    public bool Pressed { get; set; }
    public bool Holded { get; set; }
    public bool Dying { get; set; }

    /// <summary>Whether this is the last thing of its kind that has happened: a view that is open is not closed.</summary>
    public bool IsPerformed(ViewEvent e) => e switch
    {
        ViewEvent.Open => Opened,
        ViewEvent.Close => !Opened,
        ViewEvent.Enable => Enabled,
        ViewEvent.Disable => !Enabled,
        ViewEvent.Select => Selected,
        ViewEvent.Deselect => !Selected,
        _ => false,
    };
}
