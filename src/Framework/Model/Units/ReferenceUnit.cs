using System.Globalization;

namespace Vrex;

/// <summary>One level of the chain of merge units.</summary>
public class ReferenceUnit : Reference, ILoadListener
{
    const string Category = "shop_ships";
    const string Pictures = "UI/Icons/Units/unit_";
    const string Unknown = ":#5d6a96";
    const int LevelsOfOneBackground = 10;

    // Its pictures on a cell, on a lane, as long as it is unknown, what lies behind it, and the one on a button.
    [Saved] public string IconSlot { get; set; } = "";
    [Saved] public string IconAction { get; set; } = "";
    [Saved] public string IconHidden { get; set; } = "";
    [Saved] public string IconBack { get; set; } = "";
    [Saved] public string iconButton = "";

    /// <summary>Its speed on a lane, and the gold that it earns in a second at speed 1.</summary>
    [Saved] public Settings Settings { get; set; } = new();

    /// <summary>Counted from 1. What stands on the board without being a link of the chain has a level below that.</summary>
    [Saved] public long Level { get; set; }

    /// <summary>What a level-up makes of it.</summary>
    [Saved] public long levelOnUpgrade;

    /// <summary>In gold, growing with the number bought.</summary>
    [Saved] public ReferencePriceGeometryProgression price = new();
    [Saved] public ReferencePriceAds priceAds = new();
    [Saved] public ReferencePriceResource priceInGems = new();

    public ReferencePriceAds priceLevelUpAds = new();
    [Saved] public ReferencePriceResource priceLevelUpInGems = new();

    /// <summary>Given for each one that comes from a merge.</summary>
    [Saved] public ReferenceRewardResource RewardOnCreate { get; set; } = new();

    /// <summary>What draws it on a cell.</summary>
    public UIItemType ItemType { get; set; } = UIItemType.ItemUnit;

    /// <summary>Until this holds the shop only hints at the unit.</summary>
    [Saved] public RequirementUnitLevel requirement = new();
    [Saved] public RequirementUnitLevel requirementGoldPrice = new();
    [Saved] public RequirementUnitLevelEqual RequirementAdsPriceUnit { get; set; } = new();

    ReferenceUnit? nextUnit, levelUpUnit;

    public ReferenceUnit() => type = ReferenceType.Units;

    public long LevelOnAds => levelOnUpgrade;
    public RequirementUnitLevel Requrement => requirement;
    public RequirementUnitLevel RequirementGold => requirementGoldPrice;
    public ReferencePriceAds AdsPriceLevelUp => priceLevelUpAds;
    public ReferencePriceResource InGemsPriceLevelUp => priceLevelUpInGems;

    /// <summary>None after the last level.</summary>
    public ReferenceUnit? NextUnit => nextUnit ??= Find(Level + 1, "Next level");
    public ReferenceUnit? LevelUpUnit => levelUpUnit ??= Find(levelOnUpgrade, "LevelUpUnit level");

    /// <summary>What a unit costs now: an ad while that is on offer, gold once the player has come so far, gems before.</summary>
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
        // On its lane a ship that sails right is turned round, and all are drawn sailing right.
        if (IconAction == "") IconAction = icon + ":mirrored";
        if (IconBack == "") IconBack = $"{Pictures}back_{(Math.Max(Level, 1) - 1) / LevelsOfOneBackground + 1}";
    }

    /// <summary>Each level earns a little more than two of the one before.</summary>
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
        // Ads are counted, and a price takes: so it takes less than nothing.
        priceAds.amount = priceLevelUpAds.amount = -1;
        Complete(price, "price", "resources.gold");
        Complete(priceAds, "priceAds", "resources.ads");
        Complete(priceInGems, "priceInGems", "resources.gems");
        Complete(priceLevelUpAds, "priceLevelUpAds", "resources.ads");
        Complete(priceLevelUpInGems, "priceLevelUpInGems", "resources.gems");
        Complete(RewardOnCreate, "rewardOnCreate", "resources.experience");
    }

    /// <summary>Like the ad for the unit itself, but not again and again.</summary>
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

    /// <summary>The pictures of another level go.</summary>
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

/// <summary>The chain of merge units.</summary>
public class ReferenceUnits : ReferenceLevels<ReferenceUnit>
{
    /// <summary>The next level of the chain: like the last one, but for all that follows from the level.</summary>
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
