namespace Vrex;

/// <summary>A saved switch of the player, such as sound on or off. On until the player's data has been loaded.</summary>
sealed class SavedToggle(Action? changed = null)
{
    DataBool? data;

    public bool IsOn => data?.Value ?? true;

    /// <summary>Connects the switch to the saved value with this id. Call when the player's data has been loaded; repeated calls do no harm.</summary>
    public void Bind(string id)
    {
        if (ExtensionsBase.GetData<DataBool>(ReferenceType.Bools, id) is not { } found || found == data) return;
        data = found;
        data.OnChangedItem += changed;
        changed?.Invoke();
    }
}
