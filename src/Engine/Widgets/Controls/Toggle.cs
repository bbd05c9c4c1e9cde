namespace Engine;

/// <summary>A checkbox or switch that each click turns on or off.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool isChecked;
    ToggleGroup? group;

    /// <summary>Sent with the new state when it has changed.</summary>
    public Signal<bool> Changed { get; set; } = new();

    /// <summary>Object that is only visible while the toggle is on, such as a check mark.</summary>
    public SceneObject? Mark { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>Group in which only one toggle can be on, or null.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            group?.Join(this);
        }
    }

    /// <summary>Whether the toggle is on.</summary>
    public bool Checked
    {
        get => isChecked;
        set
        {
            if (isChecked == value || !value && Group?.MustStayOn(this) == true) return;
            isChecked = value;
            ShowMark();
            if (value) Group?.TurnOffOthers(this);
            Changed.Send(value);
        }
    }

    bool IPointerClick.HasHoverEffect => Interactable;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (Interactable) Checked = !Checked;
    }

    protected override void OnCreated() => ShowMark();
    protected override void OnDestroyed() => Group = null;

    void ShowMark()
    {
        if (Mark != null) Mark.Active = isChecked;
    }
}

/// <summary>Ensures that only one toggle of a group is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether all toggles can be off. If not, the one that is on can only be turned off by turning on another.</summary>
    public bool CanAllBeOff { get; set; }

    internal void Join(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.Checked) TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>Whether a toggle can't be turned off because no other one is on.</summary>
    internal bool MustStayOn(Toggle toggle) => !CanAllBeOff && !toggles.Exists(other => other != toggle && other.Checked);

    internal void TurnOffOthers(Toggle toggle)
    {
        foreach (var other in toggles.ToArray())
            if (other != toggle) other.Checked = false;
    }
}
