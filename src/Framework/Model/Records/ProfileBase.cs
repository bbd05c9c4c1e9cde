namespace Vrex;

/// <summary>
/// Owns what the player has: reads it from its files at start, pays from it, and saves what has changed. Each game adds
/// its own collections in a subclass.
/// </summary>
public class ProfileBase : StaticBehaviour, IProfileCommon
{
    /// <summary>Keeps the time of the first start.</summary>
    public ReferenceGetter registrationDate = new();

    /// <summary>What <see cref="GetJSONValues"/> leaves out.</summary>
    public List<string> ignoreKeys = ["actions", "timeWarps", "roulettes", "features", "randomBonuses", "timeBonuses", "tops", "longs", "bools"];

    public float preLoadingInterval;

    /// <summary>How much of the progress bar the reading takes; the rest is for writing everything back.</summary>
    public float loadingProgressDivider = 0.5f;

    /// <summary>In seconds of real time, which goes on while the game stands still.</summary>
    public float autoSaveInterval = 10;

    /// <summary>Seconds of play that a damaged file can cost.</summary>
    public float copyInterval = 120;

    readonly DataResources resources = new();
    readonly DataStrings strings = new();
    readonly DataPurchases purchases = new();
    readonly DataBools bools = new();
    readonly DataLongs longs = new();
    readonly DataPendingRewards pendingRewards = new();
    Dictionary<ReferenceType, DataCollection>? byType;

    double savedAt, copiedAt;
    long copiedPayments;
    bool savesSoon;

    public bool IsLoaded { get; private set; }
    public override StaticType StaticType => StaticType.ProfileCommon;

    /// <summary>In the order in which they are loaded, without what is owed.</summary>
    public IReadOnlyCollection<DataCollection> Collections => ByType.Values;

    Dictionary<ReferenceType, DataCollection> ByType =>
        byType ??= GetCollections().Values.ToDictionary(collection => collection.ReferenceType);

    public long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId) =>
        GetDatas<DataCollection>(dependenceReferenceType)?.GetItem<Data>(dependenceReferenceId)?.PriceDependenceValue ?? 0;

    /// <summary>Everything in one document.</summary>
    public virtual Dictionary<string, object?> Serialize() =>
        GetCollections().ToDictionary(section => section.Key, object? (section) => section.Value.Serialize());

    /// <summary>The one file of earlier versions counts as long as there are none of the present ones.</summary>
    static Dictionary<string, object?>? OldDocument() =>
        Files is { } files && files.Exists(FileType.Profile) && !files.Exists(ReferenceType.Resources)
            ? files.GetFromFile(FileType.Profile)
            : null;

    long Payments => GetDatas<DataPurchases>(ReferenceType.Purchases)?.Items.OfType<DataPurchase>().Sum(purchase => purchase.Count) ?? 0;

    public T? GetDatas<T>(ReferenceType type) where T : DataCollection =>
        (type == ReferenceType.PendingRewards ? pendingRewards : ByType.GetValueOrDefault(type)) as T;

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        foreach (var (key, collection) in GetCollections()) collection.Load(key, dictionary);
    }

    public string GetJSON() => JsonHelper.ToJSON(Serialize());

    public Dictionary<string, string> GetJSONValues() => GetCollections()
        .Where(section => !ignoreKeys.Contains(section.Key))
        .ToDictionary(section => section.Key, section => JsonHelper.ToJSON(section.Value.Serialize()));

    /// <summary>
    /// The collections by their keys in the one document, in the order in which they are loaded. A game adds its own to
    /// these, or puts one in the place of a common one.
    /// </summary>
    protected virtual Dictionary<string, DataCollection> GetCollections() => new()
    {
        ["resources"] = resources,
        ["strings"] = strings,
        ["purchases"] = purchases,
        ["bools"] = bools,
        ["longs"] = longs,
    };

    protected override void OnFirstFrame()
    {
        AddSubscriber(ExtensionsBase.Instance(StaticType.UI)!); // A missing one is logged, and loading goes on.
        ShowProgress(0);
        StartRoutine(Waiter());
    }

    /// <summary>Reads all files at once, for a start that shows no progress.</summary>
    public virtual void Load()
    {
        Files?.RestoreDamaged();
        foreach (var collection in Collections) Read(collection);
        StartSaving();
        Loaded();
    }

    IEnumerator<Wait> Waiter()
    {
        yield return Wait.FrameEnd;
        Files?.RestoreDamaged();
        if (OldDocument() is { } document)
        {
            Deserealize(document);
        }
        else
        {
            yield return Wait.Seconds(preLoadingInterval);
            yield return Wait.Until(StartRoutine(LoadingRoutine()));
        }
        StartSaving();
        Loaded();
    }

    IEnumerator<Wait> LoadingRoutine()
    {
        ShowProgress(0);
        var done = 0f;
        foreach (var collection in Collections)
        {
            Read(collection);
            ShowProgress(loadingProgressDivider * ++done / Collections.Count);
            Display.SkipFramePacing();
            yield return Wait.FrameEnd;
        }
        done = 0;
        foreach (var collection in Collections)
        {
            SaveNotice.TrySave(collection.Save);
            ShowProgress(loadingProgressDivider + (1 - loadingProgressDivider) * ++done / Collections.Count);
            Display.SkipFramePacing();
            yield return Wait.FrameEnd;
        }
        ShowProgress(1f);
        yield return Wait.FrameEnd;
    }

    /// <summary>Whatever happens to one collection, the game must start.</summary>
    void Read(DataCollection collection)
    {
        try { collection.Load(); }
        catch (Exception error) { Log.Error(error, this); }
    }

    /// <summary>Comes once everything is in place.</summary>
    protected virtual void Loaded()
    {
        pendingRewards.GiveAll();
        Event(Message.ProfileLoaded);
        if (registrationDate.Data is { AmountValue: 0 } date) date.Set(ExtensionsBase.CurrentTime());
    }

    static void ShowProgress(object progress) => SendToUI(Message.LoadingProgress, progress);

    /// <summary>Writes all that has changed in one step. What could not be written stays for the next time.</summary>
    public void SaveImmediate() => Write(withCopy: Payments != copiedPayments || Clock.RealTime - copiedAt >= copyInterval);

    public void SaveSoon()
    {
        if (!savesSoon) StartRoutine(SaveWhenFrameEnds());
    }

    /// <summary>So that a level is never on disk without its reward, nor a purchase without its price.</summary>
    protected void SaveEachChangeOf(params DataCollection[] collections)
    {
        foreach (var collection in collections) collection.OnChangedCollection += SaveSoon;
    }

    IEnumerator<Wait> SaveWhenFrameEnds()
    {
        savesSoon = true;
        yield return Wait.FrameEnd;
        savesSoon = false;
        SaveImmediate();
    }

    /// <summary>Gives a player who has no id yet a random one.</summary>
    protected static void DrawPlayerId()
    {
        if (ExtensionsBase.GetData<DataString>(ReferenceType.Strings, "strings.playerId") is { Value: "" } id) id.Set($"{GameRandom.Source.Next():X8}");
    }

    void Write(bool withCopy)
    {
        // What has not been read yet would overwrite its file with nothing.
        if (!IsLoaded) return;
        savedAt = Clock.RealTime;
        var changed = Collections.Append(pendingRewards).Where(collection => collection.Changed).ToList();
        if (changed.Count == 0 && !withCopy) return;
        // One that can't be saved must not keep the others from it.
        Dictionary<ReferenceType, Dictionary<string, object?>> forms = [];
        changed.RemoveAll(collection => !SaveNotice.TrySave(() => forms[collection.ReferenceType] = collection.Serialize()));
        if (Files?.PutIntoFiles(forms, withCopy) != true) return;
        foreach (var collection in changed) collection.Changed = false;
        if (withCopy)
        {
            copiedAt = Clock.RealTime;
            copiedPayments = Payments;
        }
    }

    protected override void OnFrame()
    {
        if (Clock.RealTime - savedAt >= autoSaveInterval) SaveImmediate();
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused) SaveImmediate();
    }

    protected override void OnPause(bool paused)
    {
        if (paused) SaveImmediate();
    }

    protected override void OnClosing() => Write(withCopy: true);

    void StartSaving()
    {
        if (IsLoaded) return;
        Read(pendingRewards);
        IsLoaded = true;
        Write(withCopy: true);
        // What was paid for with real money must not wait.
        if (GetDatas<DataPurchases>(ReferenceType.Purchases) is { } bought) bought.OnChangedCollection += SaveImmediate;
    }
}

/// <summary>Holds everything the player has, and saves it.</summary>
public interface IProfileCommon : IStatic, IPayer
{
    /// <summary>For those who come too late to hear <see cref="Message.ProfileLoaded"/>.</summary>
    bool IsLoaded { get; }

    /// <summary>For what the player would miss after a crash. It is saved when the frame ends, with whatever else belongs to the deed.</summary>
    void SaveSoon();

    /// <summary>For when the frame may not end, as when the program closes.</summary>
    void SaveImmediate();

    void Deserealize(Dictionary<string, object?>? dictionary);
    Dictionary<string, object?> Serialize();
    string GetJSON();
    Dictionary<string, string> GetJSONValues();
}
