namespace ZuTools;

/// <summary>What a view reports.</summary>
public enum ViewEvent
{
    Open = 0,
    Close = 1,
    Select = 2,
    Deselect = 3,
    Enable = 4,
    Disable = 5,
    MouseIn = 6,
    MouseOut = 7,
    MouseHover = 8,
    MouseDown = 9,
    MouseUp = 10,
    Click = 11,
    Hold = 12,
    Kill = 13,
}
