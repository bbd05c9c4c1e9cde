namespace Vrex;

/// <summary>Lets the listed numbers of the game, and the variants of its tests, be set from outside, even while it runs.</summary>
public class RemoteSettings : StaticBehaviour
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

    RemoteFile? remote;

    public override StaticType StaticType => StaticType.RemoteSettings;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.ProfileLoaded && remote == null) Init();
    }

    public void Init()
    {
        remote = new();
        Update(remote);
        Repeat(interval, () => Update(remote), first: interval);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.ProfileCommon, this);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ExtensionsBase.RemoveSubscriber(StaticType.ProfileCommon, this);
    }

    void Update(RemoteFile remote)
    {
        if (!remote.Refresh()) return;
        foreach (var key in longKeys)
            if (ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, key) is { Reference: ReferenceLong record } number)
                Set(number, remote.Get(key, (int)record.defaultValue));
        foreach (var key in testsKeys) ExtensionsBase.GetData<DataABTest>(ReferenceType.Tests, key)?.Set(remote.Get(key, NoVariant));
    }

    static void Set(DataLong number, int value)
    {
        if (number.Value == value) return;
        number.Set((long)value);
        Log.Info($"Set long '{number.ReferenceId}' from remote as '{value}'");
    }
}
