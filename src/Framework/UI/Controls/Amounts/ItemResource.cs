namespace Vrex;

/// <summary>Shows how much of a resource the player has.</summary>
public class ItemResource : UIBase, IUIItem
{
    const int UsualDigits = 6;

    /// <summary>Called when the player clicks the entry, before the resource's page opens.</summary>
    public Action? OnClick;

    public Image? image;
    public Label? value;

    /// <summary>Button that opens the resource's page. Hidden if the resource has none, or if more of it would be of no use.</summary>
    public Button? button;

    /// <summary>Button that covers the whole entry.</summary>
    public Button? buttonMain;

    /// <summary>Id of the sound played on a click.</summary>
    public int soundButtonClick = 11;

    DataResource? resource;
    int formatDigitsCount;

    /// <summary>Gains that are still being animated on their way to this counter. They are not included in the number shown.</summary>
    double awaited;

    public UIItemType ItemType => UIItemType.ItemResource;

    Page PageOnClick => resource?.Reference?.pageOnClick ?? Page.None;

    /// <summary>Whether the tutorial keeps the player on the current page.</summary>
    bool IsPageKept => DataTutorial?.CurrentStep is { keptPage: not Page.None } step && step.keptPage == UI?.CurrentPage;

    /// <summary>Fills the entry. Parameters: the resource, the position among its siblings, and optionally the number of digits.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataResource>(0));
        if (resource == null) return;
        Object.Name = $"ItemResource [{resource.ReferenceId}]";
        SendToUI(Message.RegisterResourceElements, resource, value, image, this);
        formatDigitsCount = parameters.Get<int>(1) is var digits and > 0 ? digits : UsualDigits;
        OnChanged();
        if (image != null && resource.Reference is { } record) image.Picture = Resources.Load<Picture>(record.Icon);
        if (button != null) button.Object.Active = PageOnClick != Page.None && resource.UnavailableReason(Payer!) == null;
        Transform.SiblingIndex = parameters.Get<int>(0);
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Updates the number shown.</summary>
    public void OnChanged()
    {
        if (resource is { } shown) value?.SetText(() => Math.Max(0, shown.Value - awaited).ToFormatNumber(formatDigitsCount));
    }

    /// <summary>Leaves a gain out of the number shown until <see cref="Land"/> adds it.</summary>
    public void DeferGain(double gain)
    {
        awaited += gain;
        OnChanged();
    }

    /// <summary>Adds a deferred gain to the number shown, when its animation reaches the counter.</summary>
    public void Land(double gain) => DeferGain(-Math.Min(gain, awaited));

    /// <summary>Opens the page of the resource, if it has one.</summary>
    public void OnClickButton()
    {
        OnClick?.Invoke();
        if (PageOnClick == Page.None || IsPageKept) return;
        SendToUI(Message.RequestPage, PageOnClick);
        Sounds?.Play(soundButtonClick);
    }

    protected override void OnFirstFrame()
    {
        button?.Clicked.Add(OnClickButton);
        buttonMain?.Clicked.Add(OnClickButton);
    }

    /// <summary>Shows the full amount. Animations towards the counter have ended by now.</summary>
    protected override void OnEnabled()
    {
        awaited = 0;
        OnChanged();
    }

    void Follow(DataResource? next)
    {
        if (resource != null) resource.OnChangedItem -= OnChanged;
        resource = next;
        if (resource != null) resource.OnChangedItem += OnChanged;
    }
}
