namespace Engine;

/// <summary>Makes its object clickable. A new button ignores a player who is tapping fast, see <see cref="Offer"/>.</summary>
public sealed class Button : Component, IPointerClick
{
    /// <summary>Seconds that a player needs to notice a new button or window. A millisecond less than 0.3, for rounded frame times.</summary>
    public const double TimeToSee = 0.299;

    /// <summary>Seconds that a player needs to notice that the button just pressed now offers something else.</summary>
    const double TimeToRead = 0.5;

    /// <summary>Real time in seconds from which the player can know what the button does; null once a press was accepted.</summary>
    double? knownFrom;

    /// <summary>Sent when the button is clicked, or pressed by a key.</summary>
    public Signal Clicked { get; set; } = new();

    /// <summary>The image that turns grey when the button is disabled. By default the image on the button's own object.</summary>
    public Image? Background { get; set; }

    /// <summary>Whether the button can be clicked. A disabled one is grey, but still keeps clicks from what lies behind.</summary>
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
    /// What a press does or buys, if that changes while the button stays, such as the next level of an upgrade. When the
    /// offer changes, the button counts as new: it accepts a press only after the player has paused for half a second.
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

    /// <summary>
    /// Seconds for which a button that has just appeared accepts no press at all. For prices that can come up under the finger of a player
    /// who is calmly tapping one thing after the other.
    /// </summary>
    public double SecondsToRead { get; set; }

    /// <summary>Whether the button accepts presses even when it is new. Meant for presses that only speed something up, such as a countdown.</summary>
    public bool TakesEveryPress { get; set; }

    /// <summary>Whether the button has appeared or changed its offer, and has accepted no press since.</summary>
    internal bool IsNew => knownFrom != null && !TakesEveryPress;

    bool IPointerClick.HasHoverEffect => Interactable;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) Clicked.Send();
    }

    /// <summary>Presses the button on behalf of a key.</summary>
    public void Press()
    {
        if (!IsOn || !Interactable || !TryAcceptPress()) return;
        MisclickGuard.NoteDone(Clock.RealTime, Object);
        Clicked.Send();
    }

    /// <summary>Accepts a press in this frame, if the player can have meant this button. Returns whether it was accepted.</summary>
    internal bool TryAcceptPress()
    {
        if (MisclickGuard.IsRepeated(Clock.RealTime, Object) || IsNew && !(MisclickGuard.HasPausedSince(knownFrom!.Value) && IsRead)) return false;
        knownFrom = null;
        return true;
    }

    /// <summary>Makes the button count as new.</summary>
    /// <param name="appearedAt">Real time in seconds at which the button appeared.</param>
    internal void MarkAsNew(double appearedAt) => knownFrom = appearedAt + TimeToSee;

    bool IsRead => MisclickGuard.IsMeant || Clock.RealTime >= knownFrom - TimeToSee + SecondsToRead;

    protected override void OnCreated()
    {
        Background ??= Get<Image>();
        Show();
    }

    protected override void OnEnabled() => MarkAsNew(Clock.RealTime);

    /// <summary>Shows whether the button is enabled.</summary>
    void Show()
    {
        if (Background != null) Background.Greyed = !Interactable;
    }
}
