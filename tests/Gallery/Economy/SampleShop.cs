using Vrex;

namespace Gallery;

/// <summary>Shop that shows every part of the economy: prices, bonuses, quests and loot boxes.</summary>
public sealed class SampleShop : Component
{
    public Template? heading, offer;
    public Transform? list;
    public Label? purse;
    public List<SampleProduct> goods = [];

    static IPayer Player => MonoBehaviourBase.Payer!;

    /// <summary>Starts to build the rows. They need the profile, which is still being loaded.</summary>
    protected override void OnFirstFrame() => StartRoutine(Open());

    IEnumerator<Wait> Open()
    {
        while (Find<DataLong>(ReferenceType.Longs, "longs.registrationDate") is not { Value: > 0 }) yield return Wait.NextFrame;
        Repeat(0.1f, () => purse!.Text = $"{Amount("gold")} gold   {Amount("gems")} gems   rank {MonoBehaviourBase.RankSystem?.Current?.Level}");
        AddHeading("Prices");
        foreach (var sampleProduct in goods) Add(sampleProduct);
        AddHeading("Bonuses");
        foreach (var bonus in All<DataPermanentBonus>(ReferenceType.PermatentBonuses)) Add(bonus);
        foreach (var bonus in All<DataTimeBonus>(ReferenceType.TimeBonuses)) Add(bonus);
        foreach (var bonus in All<DataRandomBonus>(ReferenceType.RandomBonuses)) Add(bonus);
        foreach (var warp in All<DataTimeWarp>(ReferenceType.TimeWarps)) Add(warp);
        AddHeading("Quests");
        AddOffer("Merge two rafts", () => "And sail the boat that comes of it", () => "Merge", () => true, Merge);
        foreach (var quest in All<DataQuest>(ReferenceType.Quests)) Add(quest);
        AddHeading("Boxes");
        foreach (var box in All<DataLootBox>(ReferenceType.LootBox)) Add(box);
        foreach (var counter in All<DataRewardCounter>(ReferenceType.RewardsCounter)) Add(counter);
    }

    void Add(SampleProduct sampleProduct) => AddOffer(sampleProduct.name,
        () => $"You have {Find<Data>(sampleProduct.reward.resourceType, sampleProduct.reward.ResourceId)?.AmountString} {NameOf(sampleProduct.reward)}",
        () => string.Join(" + ", sampleProduct.prices.Select(Text)),
        () => sampleProduct.prices.TrueForAll(price => price.Check(Player, 1)),
        () => Buy(sampleProduct));

    /// <summary>Buys a product. An ad takes some time; other prices are paid at once.</summary>
    static void Buy(SampleProduct sampleProduct)
    {
        if (sampleProduct.prices is [ReferencePriceAds ad]) ad.Pay(Player, watched => sampleProduct.reward.OnPayComplete(Player, watched, 1), 1);
        else if (new ReferencePrices { items = sampleProduct.prices }.Pay(Player)) sampleProduct.reward.Get(Player);
    }

    void Add(DataPermanentBonus bonus) => AddOffer(bonus.Reference!.name,
        () => $"Grade {bonus.Grade}, earning +{bonus.GetBonus(SettingName.Earning):0%}",
        () => bonus.NextGrade is { } next ? Text(next.price) : "Full",
        () => bonus.NextGrade?.price.Check(Player, 1) == true,
        () => bonus.Buy(Player));

    void Add(DataTimeBonus bonus) => AddOffer(bonus.Reference!.name,
        () => bonus.Left.current > 0 ? $"Earning +{bonus.GetBonus(SettingName.Earning):0%} for {bonus.Left.current:0} s" : "Has run out",
        () => Text(bonus.Reference.price),
        () => bonus.Reference.price.Check(Player, 1),
        () => bonus.Buy(Player, ads: false, null));

    void Add(DataRandomBonus bonus) => AddOffer(bonus.Reference!.name,
        () => "Starts the boost above",
        () => "Ad",
        () => bonus.Reference.adsPrice.Check(Player, 1),
        () => bonus.Buy(Player, ads: true, null));

    void Add(DataTimeWarp warp) => AddOffer(warp.Reference!.name,
        () => $"Used {warp.Count} times",
        () => Text(warp.Reference.price),
        () => warp.Reference.price.Check(Player, 1),
        () => warp.Buy(Player));

    static void Merge()
    {
        Find<DataUnitMerge>(ReferenceType.Units, "units.boat")!.IncrementOwnNumber(merged: true);
        var berth = All<DataSlot>(ReferenceType.Slots).First();
        berth.SetUnit("units.boat", UnitAction.Merged);
        berth.SetState(UnitState.Busy);
    }

    void Add(DataQuest quest) => AddOffer(quest.Reference!.Name,
        () => $"{quest.Amount:0} of {quest.CurrentGrade?.amount:0}, grade {quest.Level}",
        () => quest.State == QuestState.Collected ? "Done" : Text(quest.CurrentGrade!.reward),
        () => quest.State == QuestState.Completed,
        () => quest.Collect(Player));

    void Add(DataLootBox box)
    {
        var last = "";
        AddOffer(box.Reference!.name, () => $"{box.GetCount(Player):0} can be had for ads   {last}", () => Text(box.Reference.price), () => box.Reference.price.Check(Player, 1), () =>
        {
            if (box.Buy(Player, ads: false, null)) Open();
        });
        AddOffer(box.Reference.name, () => "The same for an ad", () => "Ad", () => box.GetCount(Player) >= 1 && box.Reference.adsPrice.Check(Player, 1), () => box.Buy(Player, ads: true, watched =>
        {
            if (watched) Open();
        }));

        void Open()
        {
            var found = box.GetReward()!;
            found.Pay(Player, null, 1);
            last = $"Found {Text(found)}";
        }
    }

    void Add(DataRewardCounter counter)
    {
        var record = (ReferenceRewardCounter)counter.Reference!;
        AddOffer(record.name, () => $"Day {counter.Counter + 1}, {Math.Max(0, record.requirement.Left):0} s to wait", () => $"{counter.GetAmount(Player)}", () => record.requirement.Check(Player), () =>
        {
            record.requirement.Update(Player);
            counter.Get()?.Get(Player);
        });
    }

    void AddHeading(string text) => heading!.Create(list).Get<Label>()!.Text = text;

    void AddOffer(string name, Func<string> state, Func<string> caption, Func<bool> isPossible, Action act)
    {
        var row = offer!.Create(list);
        row.Name = name;
        row.Get<Offer>()!.Show(name, state, caption, isPossible, act);
    }

    static string Text(IPrice price) => price is ReferencePriceAds ? "Ad" : $"{price.GetAmountString(Player)} {NameOf(price)}";
    static string NameOf(IPrice price) => price.ResourceId.Split('.')[^1];

    static double Amount(string resource) => Find<DataResource>(ReferenceType.Resources, "resources." + resource)!.Value;
    static T? Find<T>(ReferenceType type, string id) where T : Data => ExtensionsBase.GetDatas<DataCollection>(type)?.Dictionary.GetValueOrDefault(id) as T;
    static IEnumerable<T> All<T>(ReferenceType type) => Player.GetDatas<DataCollection>(type)!.ItemsSorted.Cast<T>();
}
