namespace Vrex;

/// <summary>
/// Service that holds all data of the player. It loads the data at the start, takes payments from it and saves changes.
/// Subclasses add the collections of their game.
/// </summary>
public class ProfileBase : StaticBehaviour, IProfileCommon
{
    /// <summary>Reference to the saved time of the first start, in seconds since 1970.</summary>
    public ReferenceGetter registrationDate = new();

    /// <summary>Keys of the collections that <see cref="GetJSONValues"/> leaves out.</summary>
    public List<string> ignoreKeys = ["actions", "timeWarps", "roulettes", "features", "randomBonuses", "timeBonuses", "tops", "longs", "bools"];

    /// <summary>Seconds to wait before the files are loaded.</summary>
    public float preLoadingInterval;

    /// <summary>Part of the progress bar for reading the files, from 0 to 1. The rest is for writing them back.</summary>
    public float loadingProgressDivider = 0.5f;

    /// <summary>Seconds between automatic saves. This is real time, which continues while the game is paused.</summary>
    public float autoSaveInterval = 10;

    /// <summary>Seconds between two updates of the backup. A damaged file can cost the player this much progress.</summary>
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

    /// <summary>All collections except the pending rewards, in the order in which they are loaded.</summary>
    public IReadOnlyCollection<DataCollection> Collections => ByType.Values;

    Dictionary<ReferenceType, DataCollection> ByType =>
        byType ??= GetCollections().Values.ToDictionary(collection => collection.ReferenceType);

    /// <summary>Returns the number on which a growing price depends, such as how many units were bought.</summary>
    public long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId) =>
        GetDatas<DataCollection>(dependenceReferenceType)?.GetItem<Data>(dependenceReferenceId)?.PriceDependenceValue ?? 0;

    /// <summary>Returns all data of the player in one dictionary.</summary>
    public virtual Dictionary<string, object?> Serialize() =>
        GetCollections().ToDictionary(section => section.Key, object? (section) => section.Value.Serialize());

    /// <summary>Returns the single save file of earlier versions, or null if there are newer files.</summary>
    static Dictionary<string, object?>? OldDocument() =>
        Files is { } files && files.Exists(FileType.Profile) && !files.Exists(ReferenceType.Resources)
            ? files.GetFromFile(FileType.Profile)
            : null;

    /// <summary>Number of all purchases for real money.</summary>
    long Payments => GetDatas<DataPurchases>(ReferenceType.Purchases)?.Items.OfType<DataPurchase>().Sum(purchase => purchase.Count) ?? 0;

    public T? GetDatas<T>(ReferenceType type) where T : DataCollection =>
        (type == ReferenceType.PendingRewards ? pendingRewards : ByType.GetValueOrDefault(type)) as T;

    public virtual void Deserealize(Dictionary<string, object?>? dictionary)
    {
        foreach (var (key, collection) in GetCollections()) collection.Load(key, dictionary);
    }

    public string GetJSON() => JsonHelper.ToJSON(Serialize());

    /// <summary>Returns each collection as JSON text by its key, except for <see cref="ignoreKeys"/>.</summary>
    public Dictionary<string, string> GetJSONValues() => GetCollections()
        .Where(section => !ignoreKeys.Contains(section.Key))
        .ToDictionary(section => section.Key, section => JsonHelper.ToJSON(section.Value.Serialize()));

    /// <summary>
    /// Returns the collections by their keys in <see cref="Serialize"/>, in the order in which they are loaded. Subclasses
    /// add collections or replace the common ones.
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
        AddSubscriber(ExtensionsBase.Instance(StaticType.UI)!); // If the UI is missing, this logs an error and loading continues.
        ShowProgress(0);
        StartRoutine(Waiter());
    }

    /// <summary>Loads all files at once, without showing progress.</summary>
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
            ExtensionsBase.ReadFile(document, Deserealize);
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

    /// <summary>Loads one collection. An error is only logged, so that the game can start in any case.</summary>
    void Read(DataCollection collection)
    {
        try { collection.Load(); }
        catch (Exception error) { Log.Error(error, this); }
    }

    /// <summary>Called when all data has been loaded. Gives the pending rewards and sends <see cref="Message.ProfileLoaded"/>.</summary>
    protected virtual void Loaded()
    {
        pendingRewards.GiveAll();
        Event(Message.ProfileLoaded);
        if (registrationDate.Data is { AmountValue: 0 } date) date.Set(ExtensionsBase.CurrentTime());
    }

    static void ShowProgress(object progress) => SendToUI(Message.LoadingProgress, progress);

    /// <summary>Writes all changes in one step. After a failure, the next save tries again.</summary>
    public void SaveImmediate() => Write(withCopy: Payments != copiedPayments || Clock.RealTime - copiedAt >= copyInterval);

    public void SaveSoon()
    {
        if (!savesSoon) StartRoutine(SaveWhenFrameEnds());
    }

    /// <summary>
    /// Makes every change of these collections save the profile at the end of the frame. Changes that belong together, such
    /// as a purchase and its price, are thus saved together.
    /// </summary>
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

    /// <summary>Gives the player a random id if there is none yet.</summary>
    protected static void DrawPlayerId()
    {
        if (ExtensionsBase.GetData<DataString>(ReferenceType.Strings, "strings.playerId") is { Value: "" } id) id.Set($"{GameRandom.Generator.Next():X8}");
    }

    void Write(bool withCopy)
    {
        // Before everything has been loaded, this would overwrite files with empty data.
        if (!IsLoaded) return;
        savedAt = Clock.RealTime;
        var changed = Collections.Append(pendingRewards).Where(collection => collection.Changed).ToList();
        if (changed.Count == 0 && !withCopy) return;
        // A collection that can't be converted must not prevent the others from being saved.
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

    /// <summary>Saves when the player turns to another window, but not for an ad or a notice, which also take the focus.</summary>
    protected override void OnFocus(bool focused)
    {
        if (!Game.IsWindowFocused) SaveImmediate();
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
        // Purchases for real money are saved at once.
        if (GetDatas<DataPurchases>(ReferenceType.Purchases) is { } bought) bought.OnChangedCollection += SaveImmediate;
    }
}

/// <summary>Service that holds and saves all data of the player.</summary>
public interface IProfileCommon : IStatic, IPayer
{
    /// <summary>Whether the profile has been loaded. For objects that are created after <see cref="Message.ProfileLoaded"/> was sent.</summary>
    bool IsLoaded { get; }

    /// <summary>Saves at the end of the frame, together with all other changes in this frame. For changes that the player would miss after a crash.</summary>
    void SaveSoon();

    /// <summary>Saves at once. For moments when the frame may not end, such as closing the program.</summary>
    void SaveImmediate();

    void Deserealize(Dictionary<string, object?>? dictionary);
    Dictionary<string, object?> Serialize();

    /// <summary>Returns all data of the player as one JSON text.</summary>
    string GetJSON();

    /// <summary>Returns the collections of the player as separate JSON texts, by their keys.</summary>
    Dictionary<string, string> GetJSONValues();
}
