using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The grades that the player has of the farm's bonuses, and those that the shop offers next.</summary>
public class DataBonusesFarm : DataPermanentBonuses, ISubscriber
{
    /// <summary>The offer of the season's seeds without its end.</summary>
    public const string QuickSeeds = "actions.quickseeds";

    /// <summary>Besides those of the plots, these begin anew with each season.</summary>
    static readonly string[] seasonal = ["pBonus.acceleration", "pBonus.profits", "pBonus.seeds", "pBonus.seeds.percent", "pBonus.seeds.profits"];

    readonly Dictionary<string, long> lastGrades = [];
    bool ignoreSend;

    public string Description { get => "DataBonusesFarm"; set { } }
    public new ReferenceBonusesFarm Reference => (ReferenceBonusesFarm)base.Reference!;

    /// <summary>Every grade on sale, the cheapest first, whatever it is paid with.</summary>
    public List<IShopItemData> ShopList { get; private set; } = [];

    [Saved] public long BonusLevelAcceleration { get; set; }
    [Saved] public long BonusLevelProfits { get; set; }

    DataFarm Farm => field ??= DataFarm.Current;
    BonusFormula[] Families => field ??= [.. BonusFormula.All(Reference)];
    ReferenceRewardUniversal QuickSeedsReward => field ??= GetRef<ReferenceAction>(ReferenceType.Actions, QuickSeeds)!.reward;

    /// <summary>Works out the grades that follow the present ones, and lists the offers anew.</summary>
    public void GenerateGrades()
    {
        foreach (var family in Families)
        {
            var bonus = GetItem<DataBonusFarm>(family.Id)!;
            if (lastGrades.GetValueOrDefault(family.Id, -1) == bonus.Grade) continue;
            lastGrades[family.Id] = bonus.Grade;
            bonus.Reference.grades.Save(family.GradesAt(bonus.Grade));
        }
        UpdateQuickSeeds();
        ListOffers();
    }

    /// <summary>Tells the player when an offer has come within reach.</summary>
    public void ResourcesChanged()
    {
        UpdateQuickSeeds();
        var hasNews = false;
        foreach (var offer in ShopList) hasNews |= offer.JustGotMoney;
        if (hasNews) SendToUI(Message.ShopNotification);
    }

    /// <summary>Takes back what was bought for one season.</summary>
    public void ResetBonuses()
    {
        DataBonusFarm[] ended = [.. Farm.Slots.Plots.SelectMany(plot => BonusesOf(plot.Reference)).Concat(seasonal.Select(id => GetItem<DataBonusFarm>(id)!))];
        foreach (var bonus in ended) bonus.Grade = 0;
        GenerateGrades();
        ignoreSend = true;
        foreach (var bonus in ended) bonus.Send();
        ignoreSend = false;
        Send();
    }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.NextSeason) ResetBonuses();
    }

    public override void Send()
    {
        if (ignoreSend) return;
        GenerateGrades();
        base.Send();
    }

    public override Data Create(IReference record) => new DataBonusFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataBonusFarm(dictionary);

    public override void Init()
    {
        base.Init();
        Farm.Resources.OnChangedCollection += ResourcesChanged;
        foreach (var plot in Farm.Slots.Plots) plot.OnPlantAdded += GenerateGrades;
        AddSubscriber(StaticType.UI, this);
        GenerateGrades();
    }

    void UpdateQuickSeeds() => QuickSeedsReward.amount = Math.Floor(Farm.CalculateSeeds());

    void ListOffers()
    {
        var known = ShopList.Select(offer => offer.ID).ToHashSet();
        ShopList = [.. Reference.items.Select(record => GetItem<DataBonusFarm>(record.id)!).SelectMany(OffersOf).OrderBy(offer => offer.Price.amount)];
        if (ShopList.Exists(offer => offer.EnoughMoney && !known.Contains(offer.ID))) SendToUI(Message.ShopNotification);
    }

    static IEnumerable<IShopItemData> OffersOf(DataBonusFarm bonus)
    {
        var grades = bonus.Reference.grades.items;
        var isOnSale = bonus.Plot?.IsFilled != false && (bonus.Reference.dynamic || bonus.Grade < grades.Count - 1);
        return isOnSale ? grades.Skip(1).Where(grade => grade.level > bonus.Grade).Select(grade => new ShopItemData(bonus, grade)) : [];
    }

    IEnumerable<DataBonusFarm> BonusesOf(ReferenceSlotFarm plot) =>
        new[] { plot.automationBonusID, plot.profitsBonusID, plot.profitsSeedsBonusID, plot.prices20BonusID }
            .Select(Dictionary.GetValueOrDefault).OfType<DataBonusFarm>();
}

/// <summary>The grade that the player has of one bonus of the farm.</summary>
public class DataBonusFarm : DataPermanentBonus
{
    public DataBonusFarm(string id, IReference reference) : base(id, reference) { }
    public DataBonusFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceBonusFarm Reference => (ReferenceBonusFarm)base.Reference!;

    /// <summary>None for a bonus of the whole farm.</summary>
    public DataSlotFarm? Plot => Reference.SlotAttachment ? field ??= GetData<DataSlotFarm>(ReferenceType.Slots, $"slot.{Reference.slotGroup}") : null;

    /// <summary>A delivery brings its seeds at once.</summary>
    public override bool Buy(IPayer payer)
    {
        if (!base.Buy(payer)) return false;
        if (ReferenceId.Contains("slot.delivery")) Plot?.AddSeeds((long)GetBonus(SettingName.Count), payer, direct: true);
        return true;
    }

    public override void Reset()
    {
        Grade = 0;
        Send();
    }
}
