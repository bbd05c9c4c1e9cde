namespace Vrex.COMMON;

/// <summary>Shows the progress behind a caption, then leads to the base page, and from there to the page that has been asked for.</summary>
public abstract class WindowLoadingWithCaption : WindowLoadingScreen
{
    const float BeforeStartPage = 0.01f;

    public Image progressBar = null!;

    /// <summary>The key of what stands before the percentage.</summary>
    public string localized = "caption_loading";

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.SetStartPage) startPage = parameters.Get<Page>(0);
        if (message == Message.SetPage && parameters.Get<Page>(0) == Page.PrivacyPolicy) progressBar.Transform.Parent!.Object.Active = false;
    }

    protected override void Initialize()
    {
        base.Initialize();
        LoadingProgress(0);
    }

    protected override void LoadingProgress(float progress)
    {
        progressBar.Amount = progress;
        percentText!.SetText(() => $"{localized.Translate()}{(int)(progress * 100)}%");
    }

    protected override void Enter()
    {
        Event(Message.RequestPage, Page.Base);
        if (startPage != Page.Base) Coroutines?.StartStaticCoroutine(this, NextPage(startPage));
    }

    /// <summary>Outlives this window. Those of the base page listen only from their first frame on.</summary>
    static IEnumerator<Wait> NextPage(Page page)
    {
        yield return Wait.NextFrame;
        yield return Wait.Seconds(BeforeStartPage);
        SendToUI(Message.RequestPage, page);
    }
}
