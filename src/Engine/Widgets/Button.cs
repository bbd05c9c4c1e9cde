namespace Engine;

/// <summary>Makes its object do something when it is clicked.</summary>
public sealed class Button : Component, IPointerClick
{
    bool interactable = true;

    public Signal Clicked { get; set; } = new();

    /// <summary>The image that shows the button's state; its own one if nothing else is said.</summary>
    public Image? Background { get; set; }

    /// <summary>Takes the place of the background's picture while the button can't be used.</summary>
    public Picture? DisabledPicture { get; set; }

    /// <summary>When off, the button still keeps clicks from what lies behind, but does nothing.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            Show();
        }
    }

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
        if (Background != null && DisabledPicture != null) Background.Replacement = interactable ? null : DisabledPicture;
    }
}
