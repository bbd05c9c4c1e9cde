namespace Vrex;

/// <summary>Lets the listed numbers of the game, and the variants of its tests, be set from outside, even while it runs.</summary>
public class RemoteSettingsAPI : StaticBehaviour
{
    const int NoVariant = -1;

    /// <summary>
    /// Ids of saved numbers. One that is not set outside goes back to its default, so counters of the game must not stand here.
    /// </summary>
    public string[] longKeys = [];

    /// <summary>Ids of tests, whose variants are set by position.</summary>
    public string[] testsKeys = [];

    /// <summary>Seconds from one look at the file to the next.</summary>
    public float interval = 1;

    /// <summary>Logs every value that is set.</summary>
    public bool debug;

    readonly RemoteSettingsFile remote = new();
    bool started;

    public override StaticType StaticType => StaticType.RemoteSettings;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded && !started) Init();
    }

    public void Init()
    {
        started = true;
        CheckForChanges();
        Repeat(interval, CheckForChanges, first: interval);
    }

    public void RemoteSettingsUpdated()
    {
        foreach (var key in longKeys)
            if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, key) is { Reference: ReferenceLong record } number
                && Read(key, (int)record.defaultValue) is var value && value != number.Value) number.Set((long)value);
        foreach (var key in testsKeys) ExtensionsBase.GetData<DataABTest>(ReferenceType.Tests, key)?.Set(Read(key, NoVariant));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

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
