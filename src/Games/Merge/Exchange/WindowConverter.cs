using System.Globalization;

namespace Vrex;

/// <summary>Exchanges one resource for another at a fixed rate, usually gold for pearls.</summary>
public class WindowConverter : Window
{
    /// <summary>Input for the amount to buy.</summary>
    public TextInput inputFieldAmount = null!;

    /// <summary>Id of the offer whose price and reward define the exchange rate.</summary>
    public string actionId = "actions.goldtopremium";
    public Transform placePrice = null!, placeReward = null!;
    public Button buttonMin = null!, buttonMinus = null!, buttonPlus = null!, buttonMax = null!, buttonExchange = null!;
    public Transform placeFullPrice = null!;

    /// <summary>Input and buttons for the amount. Hidden while the player can't use what the window sells.</summary>
    public SceneObject count = null!;

    /// <summary>Shown in place of <see cref="count"/>, says why the player can't use what the window sells.</summary>
    public Label obstacle = null!;

    /// <summary>Ids of the sounds. Negative ids are silent.</summary>
    public int soundBuyPremiumCurrency = 6, soundOnButtonClick = 12;

    readonly List<IUIItem> items = [];
    DataResources? dataResources;
    ReferenceAction? rate;

    /// <summary>Total price for the chosen amount.</summary>
    ReferencePriceResource fullPrice = new();

    /// <summary>Total reward for the chosen amount.</summary>
    ReferenceRewardUniversal fullReward = new();

    ItemPriceView? itemFullPrice;
    Page callFromPage = Page.Main;

    /// <summary>Abbreviated amount in the input, such as "1,234k", or empty if the input shows a plain number.</summary>
    string shortForm = "";

    /// <summary>Highest amount that the player can pay for, but at least 1.</summary>
    public double MaxReward => rate == null || Payer is not { } player ? 1 : Math.Max(Affordable(Owned, rate.price.GetAmount(player, 1)), 1);

    double Owned => dataResources?.GetItem<DataResource>(fullPrice.ResourceId)?.Value ?? 0;

    /// <summary>Closes the window and returns to the shop if it was opened from there.</summary>
    public override void Close(float timeout)
    {
        if (callFromPage == Page.Main) base.Close(timeout);
        else Event(Message.SetPage, callFromPage, 1);
    }

    protected override void Init()
    {
        base.Init();
        pressEffect.Wire(buttonExchange, Exchange);
        pressEffect.Wire(buttonMin, () => Choose(1));
        pressEffect.Wire(buttonMinus, () => Choose(Math.Max(fullReward.amount - 1, 1)));
        pressEffect.Wire(buttonPlus, () => Choose(Math.Min(fullReward.amount + 1, MaxReward)));
        pressEffect.Wire(buttonMax, () => Choose(MaxReward));
        inputFieldAmount.Changed.Add(Read);
        inputFieldAmount.Ended.Add(_ => UpdateInfo());
    }

    protected override void OnFirstFrame()
    {
        dataResources = GetDatas<DataResources>(ReferenceType.Resources);
        rate = GetData<DataAction>(ReferenceType.Actions, actionId)?.Reference as ReferenceAction;
        if (rate != null) (fullPrice, fullReward) = (rate.price.Clone(), rate.reward.Clone());
        base.OnFirstFrame();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        PanelPlayer.Instance?.SetForShops();
        callFromPage = parameters.Get<Page>(1) == Page.Shop ? Page.Shop : Page.Main;
        dataResources?.OnChangedCollection += UpdateInfo;
        foreach (var item in items) item.DestroySelf();
        items.Clear();
        if (rate == null) return;
        Show(UIItemType.ItemPriceViewConverter, placePrice, rate.price, true);
        Show(UIItemType.ItemPriceViewConverter, placeReward, rate.reward, true);
        itemFullPrice = Show(UIItemType.ItemPriceViewExchange, placeFullPrice, fullPrice);
        UpdateInfo();
        if (count.Active && shortForm == "") inputFieldAmount.FocusAndSelectAll();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        dataResources?.OnChangedCollection -= UpdateInfo;
    }

    /// <summary>Clears an abbreviated amount when the player starts editing, since it can't be continued.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (shortForm != "" && inputFieldAmount.IsFocused && inputFieldAmount.Text == shortForm) inputFieldAmount.Text = "";
    }

    /// <summary>Returns how many units the player can pay for. Corrects a division that has rounded up to one unit too many.</summary>
    static double Affordable(double owned, double price)
    {
        var count = Math.Floor(owned / price);
        return count * price > owned ? Math.Floor(Math.BitDecrement(count)) : count;
    }

    ItemPriceView? Show(UIItemType type, Transform place, params object?[] parameters)
    {
        var view = type.Create<ItemPriceView>(place, parameters);
        if (view != null) items.Add(view);
        return view;
    }

    void Choose(double count)
    {
        if (soundOnButtonClick >= 0) Sounds?.Play(soundOnButtonClick);
        fullReward.amount = count;
        UpdateInfo();
    }

    /// <summary>Reads whole numbers while the player types. The text is only formatted when editing ends.</summary>
    void Read(string text)
    {
        if (!inputFieldAmount.IsFocused) return;
        var digits = string.Concat(text.Where(letter => letter is not (',' or ' ')));
        if (!double.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var count)) return;
        fullReward.amount = Math.Max(count, 1);
        UpdatePrice();
    }

    void UpdateInfo()
    {
        if (!inputFieldAmount.IsFocused) Write(fullReward.amount.ToFormatNumber());
        UpdatePrice();
    }

    void Write(string text)
    {
        inputFieldAmount.Text = text;
        shortForm = char.IsAsciiDigit(text[^1]) ? "" : text;
    }

    void UpdatePrice()
    {
        if (rate == null || Payer is not { } player) return;
        fullPrice.amount = fullReward.amount * rate.price.amount;
        itemFullPrice?.UpdateItem(fullPrice);
        var reason = fullReward.UnavailableReason(player);
        count.Active = reason == null;
        obstacle.SetText(() => (reason ?? "").Translate());
        buttonExchange.Interactable = reason == null && fullPrice.Check(player, 1);
    }

    void Exchange()
    {
        if (Payer is not { } player || fullReward.UnavailableReason(player) != null || !fullPrice.Pay(player, null, 1)) return;
        fullReward.Pay(player, null, 1);
        if (soundBuyPremiumCurrency >= 0) Sounds?.Play(soundBuyPremiumCurrency);
        SendToUI(Message.Exchange);
        Choose(1);
    }
}
