using ZuTools;

namespace Vrex.UI.FARM;

/// <summary>Short notices about the player's gains, which appear in three places in turn, and the banner for a new rank.</summary>
public class WindowPopups : Window
{
    /// <summary>Vertical position of a notice while it is readable, and after a newer one has sent it away.</summary>
    const float Shown = -120, SentAway = -340;

    /// <summary>Positions in which notices appear, in turn.</summary>
    static readonly Vector2[] positions = [new(-350, 100), new(-1020, 100), new(-1690, 100)];

    /// <summary>Banner for a new rank.</summary>
    public ZuView viewLevelUp = null!;
    public Label textLevelUp = null!, valueLevelUp = null!;

    /// <summary>Ids of the sounds of a popup and of the banner for a new rank.</summary>
    public int soundPopup = -1, soundLevelUp = -1;

    /// <summary>The visible notices, oldest first.</summary>
    readonly List<ZuView> items = [];

    /// <summary>Number of notices shown since the screen was last free of them. It decides the place of the next one.</summary>
    int popupsHelper;

    /// <summary>Removes the listeners from plots and products.</summary>
    Action? stopWatching;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.NewPopup) NewPopup(parameters);
        if (WindowFarm.IsGardenInView) ShowNewRank();
    }

    /// <summary>Shows a notice.</summary>
    /// <param name="parameters">Parameters for <see cref="ItemPopup"/>.</param>
    public void NewPopup(params object?[] parameters)
    {
        var card = UIItemType.ItemPopup.Create<ItemPopup>(Transform, parameters)!.Object.Get<ZuView>()!;
        var place = positions[popupsHelper % positions.Length];
        popupsHelper++;
        card.Transform.Offset = place;
        foreach (var older in items.FindAll(older => older.Transform.Offset.X == place.X))
        {
            older.KillAnimations();
            older.PlayAnimation(UIAnimationEvent.Close);
        }
        items.Add(card);
        card.MoveWith(UIAnimationEvent.Custom1, place with { Y = Shown });
        card.MoveWith(UIAnimationEvent.Close, place with { Y = SentAway });
        card.OnAnimationCompleted += OnAnimationCompleted;
        card.PlayAnimation(UIAnimationEvent.Custom1);
        Sounds?.Play(soundPopup);
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var plot in DataFarm.Current.Slots.Plots) WatchMilestones(plot);
        foreach (var product in DataFarm.Current.Purchases.Items.Cast<DataPurchase>()) WatchDelivery(product);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        stopWatching?.Invoke();
    }

    void WatchMilestones(DataSlotFarm plot)
    {
        void IntervalChanged() => NewPopup(PopupType.Interval, plot);
        void ProfitChanged() => NewPopup(PopupType.Profits, plot);

        plot.OnLocalIntervalModChanged += IntervalChanged;
        plot.OnLocalProfitsModChanged += ProfitChanged;
        stopWatching += () => plot.OnLocalIntervalModChanged -= IntervalChanged;
        stopWatching += () => plot.OnLocalProfitsModChanged -= ProfitChanged;
    }

    /// <summary>Announces gems from a store product. They may arrive long after the purchase, when a change of the counter alone could go unnoticed.</summary>
    void WatchDelivery(DataPurchase product)
    {
        var delivered = product.Count;

        void ProductChanged()
        {
            if (product.Count > delivered) NewPopup(PopupType.Gems, ((ReferencePurchase)product.Reference!).rewards.items[0].amount);
            delivered = product.Count;
        }

        product.OnChangedItem += ProductChanged;
        stopWatching += () => product.OnChangedItem -= ProductChanged;
    }

    void OnAnimationCompleted(ZuView card, UIAnimationEvent done)
    {
        if (done is not (UIAnimationEvent.Custom1 or UIAnimationEvent.Close)) return;
        card.Object.Destroy();
        items.Remove(card);
        if (items.Count == 0) popupsHelper = 0;
    }

    /// <summary>Announces a new rank, with the gems of all ranks since the last banner.</summary>
    void ShowNewRank()
    {
        var farm = DataFarm.Current;
        if (farm.Rank.Current is not { } rank || rank.Level <= farm.AnnouncedRank) return;
        var gems = 0.0;
        for (var index = (int)farm.AnnouncedRank; index < rank.Level; index++)
            gems += (farm.Rank.GetRank(index)?.Rewards?.Items.FirstOrDefault() as ReferencePrice)?.amount ?? 0;
        farm.AnnouncedRank = rank.Level;
        farm.Send();
        textLevelUp.SetText(() => ExtensionMethods.Localization!.TryLocalize($"level_{rank.Level}", out var name) ? name : "stuff_level".Translate(rank.Level));
        valueLevelUp.Text = $"+{gems}";
        valueLevelUp.Object.Active = gems > 0;
        Sounds?.Play(soundLevelUp);
        viewLevelUp.PlayAnimation(UIAnimationEvent.Open);
    }
}
