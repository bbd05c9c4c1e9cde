namespace ZuTools;

/// <summary>State of a view: open, enabled or selected, and what the pointer does with it.</summary>
public class ZuViewState
{
    public bool Opened { get; set; }
    public bool Enabled { get; set; } = true;
    public bool Selected { get; set; }
    public bool Hovered { get; set; }
    public bool Pressed { get; set; }
    public bool Holded { get; set; }
    public bool Dying { get; set; }

    /// <summary>Whether the view is in the state to which this event leads. After Open, this is true for Open and false for Close.</summary>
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
