namespace Engine;

/// <summary>A switch that each click turns on or off.</summary>
public sealed class Toggle : Component, IPointerClick
{
    bool isChecked;
    ToggleGroup? group;

    public Signal<bool> Changed { get; set; } = new();

    /// <summary>Is there only while the toggle is on.</summary>
    public SceneObject? Mark { get; set; }
    public bool Interactable { get; set; } = true;

    /// <summary>Toggles of one group turn each other off.</summary>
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

/// <summary>Lets one of its toggles be on at a time.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be turned off by itself.</summary>
    public bool CanAllBeOff { get; set; }

    internal void Join(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.Checked) TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal bool MustStayOn(Toggle toggle) => !CanAllBeOff && !toggles.Exists(other => other != toggle && other.Checked);

    internal void TurnOffOthers(Toggle toggle)
    {
        foreach (var other in toggles.ToArray())
            if (other != toggle) other.Checked = false;
    }
}
