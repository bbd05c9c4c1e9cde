namespace Vrex;

/// <summary>A caption that a message shows, for a time or until it is closed.</summary>
public class PanelSimpleShow : DescribedBehaviour, ISubscriber
{
    /// <summary>What is shown and hidden.</summary>
    public Transform? selfRect;
    public Button? buttonClose;

    /// <summary>Whether the close button shows that it was pressed.</summary>
    public bool withTween;
    public Label? caption;

    /// <summary>Whether the panel goes by itself when its seconds are over.</summary>
    public bool useHideRoutine;
    public int length = 10;

    readonly PressEffect closing = new();
    Routine? showCoroutine;

    /// <summary>Takes a text, how many seconds it stays (without them it does not go by itself), or true to hide.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.ShowSimplePanel) return;
        if (caption != null && parameters.Get<string>(0) is { Length: > 0 } text) caption.Text = text;
        Hide();
        if (parameters.Get<bool>(0)) return;
        length = parameters.Get<int>(0);
        if (selfRect != null) selfRect.Object.Active = true;
        if (useHideRoutine && length > 0) showCoroutine = After(length, Hide);
    }

    /// <summary>By the player's hand: leads back to the base page too.</summary>
    public void HidePanel()
    {
        Hide();
        SendToUI(Message.RequestPage, Page.Base);
    }

    public void TweenButtonClose()
    {
        if (buttonClose != null) closing.Run(buttonClose.Transform, HidePanel);
    }

    protected override void OnCreated()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Hide();
        buttonClose?.Clicked.Add(withTween ? TweenButtonClose : HidePanel);
    }

    protected override void OnFirstFrame() => Transform.SiblingIndex = int.MaxValue;
    protected override void OnDisabled() => closing.Reset();

    void Hide()
    {
        showCoroutine?.Stop();
        if (selfRect != null) selfRect.Object.Active = false;
    }
}
