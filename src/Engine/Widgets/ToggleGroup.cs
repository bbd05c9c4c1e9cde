namespace Engine;

/// <summary>Lets one of its toggles be on at a time.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    /// <summary>Whether the one that is on can be turned off by itself.</summary>
    public bool NoneAllowed { get; set; }

    internal void Join(Toggle toggle)
    {
        toggles.Add(toggle);
        if (toggle.Checked) TurnOffOthers(toggle);
    }

    internal void Leave(Toggle toggle) => toggles.Remove(toggle);

    internal bool Needs(Toggle toggle) => !NoneAllowed && !toggles.Exists(other => other != toggle && other.Checked);

    internal void TurnOffOthers(Toggle toggle)
    {
        foreach (var other in toggles.ToArray())
            if (other != toggle) other.Checked = false;
    }
}
