namespace Vrex;

public partial class ProfileBase
{
    public float preLoadingInterval;

    /// <summary>How much of the progress bar the reading takes; the rest is for writing everything back.</summary>
    public float loadingProgressDivider = 0.5f;

    protected override void OnFirstFrame()
    {
        AddSubscriber(ExtensionsBase.Instance(StaticType.UI)!); // A missing one is logged, and loading goes on.
        ShowProgress(0);
        StartRoutine(Load());
    }

    IEnumerator<Wait> Load()
    {
        yield return Wait.FrameEnd;
        if (OldDocument() is { } document)
        {
            Deserealize(document);
        }
        else
        {
            yield return Wait.Seconds(preLoadingInterval);
            yield return Wait.Until(StartRoutine(LoadFiles()));
        }
        StartSaving();
        Loaded();
    }

    /// <summary>The one file of earlier versions counts as long as there are none of the present ones.</summary>
    static Dictionary<string, object?>? OldDocument() =>
        Files is { } files && files.Exists(FileType.Profile) && !files.Exists(ReferenceType.Resources)
            ? files.GetFromFile(FileType.Profile)
            : null;

    IEnumerator<Wait> LoadFiles()
    {
        ShowProgress(0);
        var done = 0f;
        foreach (var collection in Collections)
        {
            Read(collection);
            ShowProgress(loadingProgressDivider * ++done / Collections.Count);
            yield return Wait.FrameEnd;
        }
        done = 0;
        foreach (var collection in Collections)
        {
            collection.Save();
            ShowProgress(loadingProgressDivider + (1 - loadingProgressDivider) * ++done / Collections.Count);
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
        Event(Message.ProfileLoaded);
        if (registrationDate.Data is { AmountValue: 0 } date) date.Set(ExtensionsBase.CurrentTime());
    }

    static void ShowProgress(object progress) => ExtensionsBase.Reaction(StaticType.UI, Message.LoadingProgress, progress);
}
