namespace Vrex.COMMON;

/// <summary>A loading screen with a caption and a progress bar. It opens the base page first, then the start page if that is another.</summary>
public abstract class WindowLoadingWithCaption : WindowLoadingScreen
{
    const float BeforeStartPage = 0.01f;

    public Image progressBar = null!;

    /// <summary>Key of the text before the percentage.</summary>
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
        percentText!.SetText(() => $"{localized.Translate()}{$"{(int)(progress * 100)}".AsPercent()}");
    }

    protected override void Enter()
    {
        SendToUI(Message.RequestPage, Page.Base);
        if (startPage != Page.Base) Coroutines?.StartStaticCoroutine(this, NextPage(startPage));
    }

    /// <summary>
    /// Opens a page after a short wait, since the windows of the base page only listen from their first frame on. Runs
    /// on another object, because this window is destroyed meanwhile.
    /// </summary>
    static IEnumerator<Wait> NextPage(Page page)
    {
        yield return Wait.NextFrame;
        yield return Wait.Seconds(BeforeStartPage);
        SendToUI(Message.RequestPage, page);
    }
}
