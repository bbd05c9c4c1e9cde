using System.Globalization;

namespace Vrex;

/// <summary>Changes one resource into another at a fixed rate, as many units at once as the player asks and can pay for.</summary>
public class WindowConverter : Window
{
    /// <summary>Takes how many to buy.</summary>
    public TextInput inputFieldAmount = null!;

    /// <summary>The price and the reward of this offer are the rate.</summary>
    public string actionId = "actions.goldtopremium";
    public Transform placePrice = null!, placeReward = null!;
    public Button buttonMin = null!, buttonMinus = null!, buttonPlus = null!, buttonMax = null!, buttonExchange = null!;
    public Transform placeFullPrice = null!;

    /// <summary>Below 0 there is none.</summary>
    public int soundBuyPremiumCurrency = 6, soundOnButtonClick = 12;

    readonly List<IUIItem> items = [];
    DataResources? dataResources;
    ReferenceAction? rate;

    /// <summary>What the player pays and gets: the rate, as many times as asked.</summary>
    ReferencePriceResource fullPrice = new();
    ReferenceRewardUniversal fullReward = new();
    ItemPriceView? itemFullPrice;
    Page callFromPage = Page.Main;

    /// <summary>What stands in the field, if that is no whole number but a short form: "1,234k".</summary>
    string shortForm = "";

    /// <summary>The most that the player can pay for, but at least 1.</summary>
    public double MaxReward => rate == null || Payer is not { } player ? 1 : Math.Max(Affordable(Owned, rate.price.GetAmount(player, 1)), 1);

    double Owned => dataResources?.GetItem<DataResource>(fullPrice.ResourceId)?.Value ?? 0;

    /// <summary>The shop opens again where the player left it.</summary>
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
        if (shortForm == "") inputFieldAmount.FocusAndSelectAll();
    }

    protected override void AfterHide(object?[] parameters)
    {
        base.AfterHide(parameters);
        dataResources?.OnChangedCollection -= UpdateInfo;
    }

    /// <summary>Nobody can go on writing a short form, so the player begins anew.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (shortForm != "" && inputFieldAmount.IsFocused && inputFieldAmount.Text == shortForm) inputFieldAmount.Text = "";
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        dataResources?.OnChangedCollection -= UpdateInfo;
    }

    /// <summary>A division may round up to one more than there is money for.</summary>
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

    /// <summary>Takes whole numbers. The player is left to write in peace: the field is put in order when that is done.</summary>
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
        itemFullPrice?.SetValue(fullPrice.GetAmountString(player));
        buttonExchange.Interactable = fullPrice.Check(player, 1);
    }

    void Exchange()
    {
        if (Payer is not { } player || !fullPrice.Pay(player, null, 1)) return;
        fullReward.Pay(player, null, 1);
        if (soundBuyPremiumCurrency >= 0) Sounds?.Play(soundBuyPremiumCurrency);
        SendToUI(Message.Exchange);
        Choose(1);
    }
}
