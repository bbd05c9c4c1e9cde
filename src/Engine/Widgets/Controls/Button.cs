namespace Engine;

/// <summary>Makes its object do something when it is clicked.</summary>
public sealed class Button : Component, IPointerClick
{
    public Signal Clicked { get; set; } = new();

    /// <summary>The image that shows the button's state; its own one if nothing else is said.</summary>
    public Image? Background { get; set; }

    /// <summary>When off, the button is grey and does nothing, but still keeps clicks from what lies behind.</summary>
    public bool Interactable
    {
        get;
        set
        {
            field = value;
            Show();
        }
    } = true;

    bool IPointerClick.Invites => Interactable;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) Clicked.Send();
    }

    protected override void OnCreated()
    {
        Background ??= Get<Image>();
        Show();
    }

    void Show()
    {
        if (Background != null) Background.Greyed = !Interactable;
    }
}
