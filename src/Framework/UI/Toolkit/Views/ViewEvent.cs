namespace ZuTools;

/// <summary>The events that a view reports.</summary>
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

/// <summary>The events for which a view can have an animation.</summary>
public enum UIAnimationEvent
{
    Open = 0,
    Close = 1,
    Select = 2,
    Deselect = 3,
    Enable = 4,
    Disable = 5,
    MouseIn = 6,
    MouseOut = 7,
    MouseDown = 8,
    MouseUp = 9,
    Click = 10,
    Hold = 11,
    Kill = 12,
    Custom1 = 13,
    Custom2 = 14,
    Custom3 = 15,
    Cease = 16,
    Actuate = 17,
}
