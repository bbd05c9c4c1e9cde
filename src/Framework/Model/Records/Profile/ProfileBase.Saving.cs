namespace Vrex;

public partial class ProfileBase
{
    public float autoSaveInterval = 10;

    bool isLoaded;

    /// <summary>Writes all that has changed in one step. What could not be written stays for the next time.</summary>
    public void SaveImmediate()
    {
        // What has not been read yet would overwrite its file with nothing.
        if (!isLoaded) return;
        var changed = Collections.Where(collection => collection.Changed).ToDictionary(collection => collection.ReferenceType);
        if (changed.Count == 0) return;
        var saved = Files?.PutIntoFiles(changed.ToDictionary(entry => entry.Key, entry => entry.Value.Serialize()));
        if (saved != true) return;
        foreach (var collection in changed.Values) collection.Changed = false;
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) SaveImmediate();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) SaveImmediate();
    }

    protected override void OnClosing() => SaveImmediate();

    void StartSaving()
    {
        isLoaded = true;
        Repeat(autoSaveInterval, SaveImmediate, first: autoSaveInterval);
        // What was paid for with real money must not wait.
        if (GetDatas<DataPurchases>(ReferenceType.Purchases) is { } bought) bought.OnChangedCollection += SaveImmediate;
    }
}
