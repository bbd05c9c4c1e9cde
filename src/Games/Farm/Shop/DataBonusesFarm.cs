using static Vrex.ExtensionsBase;

namespace Vrex.FARM;

/// <summary>The player's bonuses on the farm, and the grades that the shop offers next.</summary>
public class DataBonusesFarm : DataPermanentBonuses, ISubscriber
{
    /// <summary>Id of the offer that brings the seeds of a season without ending it.</summary>
    public const string QuickSeeds = "actions.quickseeds";

    /// <summary>Bonuses for the whole farm that are reset each season. Those of single plots are reset, too.</summary>
    static readonly string[] seasonal = ["pBonus.acceleration", "pBonus.profits", "pBonus.seeds", "pBonus.seeds.percent", "pBonus.seeds.profits"];

    /// <summary>Player's grade of each endless bonus when its next grades were last calculated.</summary>
    readonly Dictionary<string, long> lastGrades = [];

    /// <summary>Whether changes are not announced, because more of them follow at once.</summary>
    bool ignoreSend;

    public string Description { get => "DataBonusesFarm"; set { } }
    public new ReferenceBonusesFarm Reference => (ReferenceBonusesFarm)base.Reference!;

    /// <summary>All grades on sale, sorted by price, whatever their currency.</summary>
    public List<IShopItemData> ShopList { get; private set; } = [];

    /// <summary>Not used by the game, but part of its saves.</summary>
    [Saved] public long BonusLevelAcceleration { get; set; }

    /// <summary>Not used by the game, but part of its saves.</summary>
    [Saved] public long BonusLevelProfits { get; set; }

    DataFarm Farm => field ??= DataFarm.Current;
    BonusFormula[] Formulas => field ??= [.. BonusFormula.All(Reference)];
    /// <summary>Reward of the offer <see cref="QuickSeeds"/>. Its amount follows the gold of the season.</summary>
    ReferenceRewardUniversal QuickSeedsReward => field ??= GetRef<ReferenceAction>(ReferenceType.Actions, QuickSeeds)!.reward;

    /// <summary>Calculates the next grades of all bonuses and updates the offers.</summary>
    public void GenerateGrades()
    {
        foreach (var formula in Formulas)
        {
            var bonus = GetItem<DataBonusFarm>(formula.Id)!;
            if (lastGrades.GetValueOrDefault(formula.Id, -1) == bonus.Grade) continue;
            lastGrades[formula.Id] = bonus.Grade;
            bonus.Reference.grades.Save(formula.GradesAt(bonus.Grade));
        }
        UpdateQuickSeeds();
        ListOffers();
    }

    /// <summary>Notifies the player if an offer has become affordable.</summary>
    public void ResourcesChanged()
    {
        UpdateQuickSeeds();
        var hasNews = false;
        foreach (var offer in ShopList) hasNews |= offer.JustGotMoney;
        if (hasNews) SendToUI(Message.ShopNotification);
    }

    /// <summary>Removes all bonuses that last only one season.</summary>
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

/// <summary>The player's grade of one bonus on the farm.</summary>
public class DataBonusFarm : DataPermanentBonus
{
    public DataBonusFarm(string id, IReference reference) : base(id, reference) { }
    public DataBonusFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceBonusFarm Reference => (ReferenceBonusFarm)base.Reference!;

    /// <summary>The plot to which the bonus belongs, or null if it applies to the whole farm.</summary>
    public DataSlotFarm? Plot => Reference.SlotAttachment ? field ??= GetData<DataSlotFarm>(ReferenceType.Slots, $"slot.{Reference.slotGroup}") : null;

    /// <summary>Buys the next grade. A delivery of seedlings is planted at once.</summary>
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
