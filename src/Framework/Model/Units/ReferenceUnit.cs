using System.Globalization;

namespace Vrex;

/// <summary>Unit on the merge board: one level in the chain of units that merge.</summary>
public class ReferenceUnit : Reference, ILoadListener
{
    const string Category = "shop_ships";
    const string Pictures = "UI/Icons/Units/unit_";
    const string Unknown = ":#5d6a96";
    const int LevelsOfOneBackground = 10;

    /// <summary>Path of the unit's picture on a cell of the board.</summary>
    [Saved, PicturePath] public string IconSlot { get; set; } = "";

    /// <summary>Path of the unit's picture on a lane.</summary>
    [Saved, PicturePath] public string IconAction { get; set; } = "";

    /// <summary>Path of the picture that is shown until the player has the unit.</summary>
    [Saved, PicturePath] public string IconHidden { get; set; } = "";

    /// <summary>Path of the background behind the unit.</summary>
    [Saved, PicturePath] public string IconBack { get; set; } = "";

    /// <summary>Path of the unit's picture on a button.</summary>
    [Saved, PicturePath] public string iconButton = "";

    /// <summary>Speed on a lane, and gold per second at a speed of 1.</summary>
    [Saved] public Settings Settings { get; set; } = new();

    /// <summary>Level in the chain, from 1. Objects on the board that don't belong to the chain have lower levels.</summary>
    [Saved] public long Level { get; set; }

    /// <summary>Level of the unit that replaces this one after a level-up.</summary>
    [Saved] public long levelOnUpgrade;

    /// <summary>Price in gold. It grows with the number of units bought.</summary>
    [Saved] public ReferencePriceGeometryProgression price = new();

    /// <summary>Price for buying the unit by watching an ad.</summary>
    [Saved] public ReferencePriceAds priceAds = new();

    /// <summary>Price for buying the unit with gems.</summary>
    [Saved] public ReferencePriceResource priceInGems = new();

    /// <summary>Price for a level-up by watching an ad.</summary>
    public ReferencePriceAds priceLevelUpAds = new();

    /// <summary>Price for a level-up with gems.</summary>
    [Saved] public ReferencePriceResource priceLevelUpInGems = new();

    /// <summary>Reward for each unit of this level that is created by merging.</summary>
    [Saved] public ReferenceRewardResource RewardOnCreate { get; set; } = new();

    /// <summary>UI element that shows the unit on a cell.</summary>
    public UIItemType ItemType { get; set; } = UIItemType.ItemUnit;

    /// <summary>Condition for showing the unit in the shop. Before that, the shop only hints at it.</summary>
    [Saved] public RequirementUnitLevel requirement = new();

    /// <summary>Condition for selling the unit for gold. Before that, it costs gems.</summary>
    [Saved] public RequirementUnitLevel requirementGoldPrice = new();

    /// <summary>Condition for offering the unit for an ad.</summary>
    [Saved] public RequirementUnitLevelEqual RequirementAdsPriceUnit { get; set; } = new();

    ReferenceUnit? nextUnit, levelUpUnit;

    public ReferenceUnit() => type = ReferenceType.Units;

    /// <summary>Level of the unit that replaces this one after a level-up, whether paid by an ad or with gems.</summary>
    public long LevelOnAds => levelOnUpgrade;

    /// <summary>Condition for showing the unit in the shop.</summary>
    public RequirementUnitLevel Requrement => requirement;

    /// <summary>Condition for selling the unit for gold.</summary>
    public RequirementUnitLevel RequirementGold => requirementGoldPrice;

    /// <summary>Price for a level-up by watching an ad.</summary>
    public ReferencePriceAds AdsPriceLevelUp => priceLevelUpAds;

    /// <summary>Price for a level-up with gems.</summary>
    public ReferencePriceResource InGemsPriceLevelUp => priceLevelUpInGems;

    /// <summary>Unit that is one level higher, or null after the last level.</summary>
    public ReferenceUnit? NextUnit => nextUnit ??= Find(Level + 1, "Next level");

    /// <summary>Unit that replaces this one after a level-up, or null if there is none.</summary>
    public ReferenceUnit? LevelUpUnit => levelUpUnit ??= Find(levelOnUpgrade, "LevelUpUnit level");

    /// <summary>Returns the present price: an ad while one is offered, gold if the player has got far enough, otherwise gems.</summary>
    public IPrice GetPrice(IPayer payer)
    {
        if (RequirementAdsPriceUnit.Check(payer) && priceAds.Check(payer, 1)) return priceAds;
        return requirementGoldPrice.Check(payer) ? price : priceInGems;
    }

    public override string GetIcon(string? type, string? quality) => type switch
    {
        "track" => IconAction,
        "hidden" => IconHidden,
        "button" => iconButton,
        "back" => IconBack,
        _ => IconSlot,
    };

    ReferenceUnit? Find(long level, string what)
    {
        var unit = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(level);
        if (unit is null) Log.Info(string.Create(CultureInfo.InvariantCulture, $"{what} not found: {Id}: {level}"));
        return unit;
    }

    /// <summary>Returns the id of the unit with a level.</summary>
    public static string IdOf(long level) => $"units.ship0{level:00}";

    public void OnLoaded()
    {
        if (id == "") id = IdOf(Level);
        if (name == "") name = id + ".name";
        if (levelOnUpgrade == 0 && Level > 1) levelOnUpgrade = Level + 1;
        DerivePictures();
        DeriveSettings();
        DerivePrices();
        requirement.id = id + ".requirement";
        requirementGoldPrice.id = id + ".requirementGoldPrice";
        RequirementAdsPriceUnit.id = id + ".requirementAdsPriceUnit";
    }

    void DerivePictures()
    {
        if (icon == "") icon = Pictures + Level;
        if (IconSlot == "") IconSlot = icon;
        if (iconButton == "") iconButton = icon;
        if (IconHidden == "") IconHidden = icon + Unknown;
        // All pictures face right. On a lane, ships that sail to the right are mirrored, so this picture must face left.
        if (IconAction == "") IconAction = icon + ":mirrored";
        if (IconBack == "") IconBack = $"{Pictures}back_{(Math.Max(Level, 1) - 1) / LevelsOfOneBackground + 1}";
    }

    /// <summary>
    /// Calculates speed and earnings from the level, unless both are given. Each level earns slightly more than two units
    /// of the level below.
    /// </summary>
    void DeriveSettings()
    {
        if (Settings.Count > 1)
        {
            Settings[SettingName.Speed].max = 6;
            if (Level > 0) Settings[SettingName.Earning].max = Settings[SettingName.Earning].current * 50 / Level;
            return;
        }
        var speed = Level / 10f + 1;
        var rate = MathF.Round(4.3f * MathF.Pow(2.105f, Level - 1));
        Settings = new() { List = [new(SettingName.Speed, new(speed)), new(SettingName.Earning, new(rate / speed))] };
    }

    void DerivePrices()
    {
        price.discountId = "permanentBonuses.unitsDiscount";
        price.dependenceReferenceType = ReferenceType.Units;
        price.dependenceReferenceId = id;
        if (priceAds.placementId == "") priceAds.placementId = "rewarded";
        if (priceLevelUpAds.id == "") priceLevelUpAds = LevelUpForAd();
        if (priceLevelUpInGems.ResourceId == "" && priceLevelUpInGems.amount == 0) priceLevelUpInGems.amount = 3;
        // The resource counts the ads watched. Paying subtracts the amount, so it must be negative.
        priceAds.amount = priceLevelUpAds.amount = -1;
        Complete(price, "price", "resources.gold");
        Complete(priceAds, "priceAds", "resources.ads");
        Complete(priceInGems, "priceInGems", "resources.gems");
        Complete(priceLevelUpAds, "priceLevelUpAds", "resources.ads");
        Complete(priceLevelUpInGems, "priceLevelUpInGems", "resources.gems");
        Complete(RewardOnCreate, "rewardOnCreate", "resources.experience");
    }

    /// <summary>
    /// Sets prices, reward and conditions from the level, unless the unit has a price in gold. The conditions never ask for
    /// more than the last level of the chain.
    /// </summary>
    internal void DeriveShop(UnitPrices prices, long lastLevel)
    {
        if (price.amount > 0 || Level < 1) return;
        price.amount = double.Parse(prices.gold.At(Level).ToString("E2", CultureInfo.InvariantCulture), CultureInfo.InvariantCulture);
        price.q = prices.q;
        priceInGems.amount = Math.Round(prices.gems.At(Level));
        priceLevelUpInGems.amount = Math.Max(Math.Round(priceInGems.amount * prices.levelUp), prices.gems.amount);
        RewardOnCreate.amount = Level * prices.experience;
        requirement.unitLevel = Math.Min(Level + prices.levelsUntilShown, lastLevel);
        RequirementAdsPriceUnit.unitLevel = Math.Min(Level + prices.levelsUntilAd, lastLevel);
        RequirementAdsPriceUnit.unitCount = 2;
        requirementGoldPrice.unitLevel = Math.Min(Level + prices.levelsUntilGold, lastLevel);
    }

    /// <summary>Returns the ad price for a level-up. It is the same as for buying the unit, with a waiting time.</summary>
    ReferencePriceAds LevelUpForAd() => new(priceAds.Serialize())
    {
        requirement = new() { timeResource = "resources.timeUnitLevelUpAds", seconds = 300 },
    };

    void Complete(ReferencePrice price, string suffix, string resource)
    {
        price.id = $"{id}.{suffix}";
        price.category = Category;
        if (price.ResourceId == "") price.ResourceId = resource;
    }

    /// <summary>Clears the name and the pictures that belong to another level, so that new ones are derived.</summary>
    protected override void OnDeserialized()
    {
        name = icon = "";
        IconSlot = Own(IconSlot);
        IconAction = Own(IconAction);
        IconHidden = Own(IconHidden);
        IconBack = Own(IconBack);
        iconButton = Own(iconButton);

        string Own(string picture) => picture.Split(':')[0].Contains($"{Level}", StringComparison.Ordinal) ? picture : "";
    }
}

/// <summary>Chain of units that merge, in one list.</summary>
public class ReferenceUnits : ReferenceLevels<ReferenceUnit>, ILoadListener
{
    /// <summary>Prices of units that have none of their own; null if every unit has one.</summary>
    public UnitPrices? prices;

    public void OnLoaded()
    {
        if (prices == null) return;
        var lastLevel = items.Select(unit => unit.Level).DefaultIfEmpty().Max();
        foreach (var unit in items) unit.DeriveShop(prices, lastLevel);
    }

    /// <summary>
    /// Returns the dictionary form for the next level in the chain. It is based on the last level, without the values that
    /// depend on the level.
    /// </summary>
    public override Dictionary<string, object?>? NewItem()
    {
        if (items.MaxBy(unit => unit.Level)?.Serialize() is not { } last) return null;
        var level = last.Extract<long>("level") + 1;
        last["id"] = ReferenceUnit.IdOf(level);
        last["level"] = level;
        last["levelOnUpgrade"] = 0L;
        last["settings"] = new Settings().Serialize();
        return CreateItem(last)!.Serialize();
    }

    protected override long LevelOf(ReferenceUnit item) => item.Level;
}
