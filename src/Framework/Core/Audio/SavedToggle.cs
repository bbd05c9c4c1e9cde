namespace Vrex;

/// <summary>A saved yes or no of the player's that a service obeys. Until the profile has loaded it is a yes.</summary>
sealed class SavedToggle(Action? changed = null)
{
    DataBool? data;

    public bool IsOn => data?.Value ?? true;

    /// <summary>For when the profile has loaded, which a service may hear more than once.</summary>
    public void Bind(string id)
    {
        if (ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, id) is not { } found || found == data) return;
        data = found;
        data.OnChangedItem += changed;
        changed?.Invoke();
    }
}
