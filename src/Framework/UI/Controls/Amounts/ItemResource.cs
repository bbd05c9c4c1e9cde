namespace Vrex;

/// <summary>Shows how much the player has of a resource.</summary>
public class ItemResource : UIBase, IUIItem
{
    const int UsualDigits = 6;

    /// <summary>The step of the tutorial in which the player shall stay at the exchange. Whoever left it must find the way back.</summary>
    const int ExchangeStep = 31;

    public Action? OnClick;
    public Image? image;
    public Label? value;

    /// <summary>Is there only for a resource that has a page of its own.</summary>
    public Button? button;

    /// <summary>The whole entry.</summary>
    public Button? buttonMain;
    public int soundButtonClick = 11;

    DataResource? resource;
    int formatDigitsCount;

    /// <summary>What is on its way to this counter, and not counted yet.</summary>
    double awaited;

    public UIItemType ItemType => UIItemType.ItemResource;

    Page PageOnClick => resource?.Reference?.pageOnClick ?? Page.None;

    /// <summary>Takes the resource, the place among its siblings, and the number of digits if that is not the usual one.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataResource>(0));
        if (resource == null) return;
        Object.Name = $"ItemResource [{resource.ReferenceId}]";
        SendToUI(Message.RegisterResourceElements, resource, value, image, this);
        formatDigitsCount = parameters.Get<int>(1) is var digits and > 0 ? digits : UsualDigits;
        OnChanged();
        if (image != null && resource.Reference is { } record) image.Picture = Resources.Load<Picture>(record.Icon);
        if (button != null) button.Object.Active = PageOnClick != Page.None;
        Transform.SiblingIndex = parameters.Get<int>(0);
    }

    public void DestroySelf() => Object.Destroy();

    public void OnChanged()
    {
        if (value != null && resource != null) value.Text = Math.Max(0, resource.Value - awaited).ToFormatNumber(formatDigitsCount);
    }

    /// <summary>Leaves a gain out of the number until it has landed here.</summary>
    public void DeferGain(double gain)
    {
        awaited += gain;
        OnChanged();
    }

    public void Land(double gain) => DeferGain(-Math.Min(gain, awaited));

    public void OnClickButton()
    {
        OnClick?.Invoke();
        if (PageOnClick == Page.None || DataTutorial?.Step == ExchangeStep && UI?.CurrentPage == Page.CurrencyExchange) return;
        SendToUI(Message.RequestPage, PageOnClick);
        Sounds?.Play(soundButtonClick);
    }

    protected override void OnFirstFrame()
    {
        button?.Clicked.Add(OnClickButton);
        buttonMain?.Clicked.Add(OnClickButton);
    }

    /// <summary>Whatever was flying has landed meanwhile.</summary>
    protected override void OnEnabled()
    {
        awaited = 0;
        OnChanged();
    }

    protected override void OnDestroyed() => Follow(null);

    void Follow(DataResource? next)
    {
        if (resource != null) resource.OnChangedItem -= OnChanged;
        resource = next;
        if (resource != null) resource.OnChangedItem += OnChanged;
    }
}
