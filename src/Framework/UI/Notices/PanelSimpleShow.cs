namespace Vrex;

/// <summary>A caption shown by a message, for some seconds or until the player closes it.</summary>
public class PanelSimpleShow : DescribedBehaviour, ISubscriber
{
    /// <summary>Part of the panel that is shown and hidden.</summary>
    public Transform? selfRect;
    public Button? buttonClose;

    /// <summary>Whether the close button plays its press animation before the panel closes.</summary>
    public bool withTween;
    public Label? caption;

    /// <summary>Whether the panel hides automatically after <see cref="length"/> seconds.</summary>
    public bool useHideRoutine;

    /// <summary>Time in seconds for which the caption stays; 0 to keep it until it is closed. Each message sets it anew.</summary>
    public int length = 10;

    readonly PressEffect closing = new();
    Routine? showCoroutine;

    /// <summary>Shows or hides the panel. The message carries a text and the seconds for which it stays, or true to hide.</summary>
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

    /// <summary>Hides the panel and returns to the base page. Called when the player closes the panel.</summary>
    public void HidePanel()
    {
        Hide();
        SendToUI(Message.RequestPage, Page.Base);
    }

    /// <summary>Plays the close button's press animation, then closes the panel.</summary>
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
