namespace Vrex;

/// <summary>Applies remote settings to saved numbers and A/B tests, also while the game runs. Reads them from a file in the data folder.</summary>
public class RemoteSettingsAPI : StaticBehaviour
{
    const int NoVariant = -1;

    /// <summary>
    /// Ids of saved numbers that can be set remotely. Numbers missing in the file return to their default, so the game's own
    /// counters must not be listed.
    /// </summary>
    public string[] longKeys = [];

    /// <summary>Ids of A/B tests whose variant can be set remotely, by its position in the list.</summary>
    public string[] testsKeys = [];

    /// <summary>Seconds between two checks of the file.</summary>
    public float interval = 1;

    /// <summary>Whether every value that is set is logged.</summary>
    public bool debug;

    readonly RemoteSettingsFile remote = new();
    bool started;

    public override StaticType StaticType => StaticType.RemoteSettings;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded && !started) Init();
    }

    /// <summary>Applies the settings, and starts checking the file for changes.</summary>
    public void Init()
    {
        started = true;
        CheckForChanges();
        Repeat(interval, CheckForChanges, first: interval);
    }

    /// <summary>Applies all values of the file.</summary>
    public void RemoteSettingsUpdated()
    {
        foreach (var key in longKeys)
            if (Find(ReferenceType.Longs, key) is DataLong { Reference: ReferenceLong record } number
                && Read(key, (int)record.defaultValue) is var value && value != number.Value) number.Set((long)value);
        foreach (var key in testsKeys) (Find(ReferenceType.Tests, key) as DataABTest)?.Set(Read(key, NoVariant));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

    /// <summary>Returns the player's data with this id, or null if the game has none. The lists of keys are the same for all games.</summary>
    static Data? Find(ReferenceType type, string id) => ExtensionsBase.GetDatas<DataCollection>(type)?.Dictionary.GetValueOrDefault(id);

    void CheckForChanges()
    {
        if (remote.Refresh()) RemoteSettingsUpdated();
    }

    int Read(string key, int otherwise)
    {
        var value = remote.Get(key, otherwise);
        if (debug) Log.Info($"Set long '{key}' from remote as '{value}'");
        return value;
    }
}
