namespace Engine;

/// <summary>Makes its object do something when it is clicked. A new button ignores a player who is tapping fast: see <see cref="Offer"/>.</summary>
public sealed class Button : Component, IPointerClick
{
    /// <summary>Seconds that a player needs to see a button that has appeared. A millisecond less than 0.3, for rounded frame times.</summary>
    internal const double TimeToSee = 0.299;

    /// <summary>Seconds that a player needs to see that the button just pressed now offers something else.</summary>
    const double TimeToRead = 0.5;

    /// <summary>The real time in seconds from which the player can know what the button does. Null once a press was taken.</summary>
    double? knownFrom;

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

    /// <summary>
    /// What a press buys or does now, if that changes while the button stays, as with the next grade of an upgrade. With
    /// another offer the button counts as new: it takes a press only after the player has paused for half a second.
    /// </summary>
    public object? Offer
    {
        get;
        set
        {
            if (Equals(field, value)) return;
            field = value;
            knownFrom = Clock.RealTime + (IsNew ? TimeToSee : TimeToRead);
        }
    }

    /// <summary>Whether a press only hurries something on, such as a countdown. Such a button takes every press, even when new.</summary>
    public bool TakesEveryPress { get; set; }

    /// <summary>Whether the button has appeared or changed its offer, and has taken no press since.</summary>
    internal bool IsNew => knownFrom != null && !TakesEveryPress;

    bool IPointerClick.HasHoverEffect => Interactable;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) Clicked.Send();
    }

    /// <summary>Presses the button for a key that stands for it.</summary>
    public void Press()
    {
        if (IsOn && Interactable && TryAcceptPress()) Clicked.Send();
    }

    /// <summary>Whether a press in this frame can be meant for the button. If so, the button is no longer new.</summary>
    internal bool TryAcceptPress()
    {
        if (IsNew && !MisclickGuard.HasPausedSince(knownFrom!.Value)) return false;
        knownFrom = null;
        return true;
    }

    /// <summary>Lets the button count as one that appeared at that real time, in seconds.</summary>
    internal void MarkAsNew(double appearedAt) => knownFrom = appearedAt + TimeToSee;

    protected override void OnCreated()
    {
        Background ??= Get<Image>();
        Show();
    }

    protected override void OnEnabled() => MarkAsNew(Clock.RealTime);

    void Show()
    {
        if (Background != null) Background.Greyed = !Interactable;
    }
}
