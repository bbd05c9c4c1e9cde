using System.Globalization;

namespace Vrex;

/// <summary>One level of the chain of merge units.</summary>
public partial class ReferenceUnit : Reference
{
    /// <summary>Counted from 1. What stands on the board without being a link of the chain has a level below that.</summary>
    public long level;

    /// <summary>What a level-up makes of it.</summary>
    public long levelOnUpgrade;

    // Its pictures on a cell, on a lane, as long as it is unknown, on a button, and what lies behind it.
    public string iconSlot = "", iconAction = "", iconHidden = "", iconButton = "", iconBack = "";

    /// <summary>Its speed on a lane, and the gold that it earns in a second at speed 1.</summary>
    public Settings settings = new();

    /// <summary>In gold, growing with the number bought.</summary>
    public ReferencePriceGeometryProgression price = new();
    public ReferencePriceAds priceAds = new();
    public ReferencePriceResource priceInGems = new();

    public ReferencePriceAds priceLevelUpAds = new();
    public ReferencePriceResource priceLevelUpInGems = new();

    /// <summary>Given for each one that comes from a merge.</summary>
    public ReferenceRewardResource rewardOnCreate = new();

    /// <summary>What draws it on a cell.</summary>
    public UIItemType itemType = UIItemType.ItemUnit;

    /// <summary>Until this holds the shop only hints at the unit.</summary>
    public RequirementUnitLevel requirement = new();
    public RequirementUnitLevel requirementGoldPrice = new();
    public RequirementUnitLevelEqual requirementAdsPriceUnit = new();

    ReferenceUnit? nextUnit, levelUpUnit;

    public ReferenceUnit() => type = ReferenceType.Units;

    public long Level => level;
    public long LevelOnAds => levelOnUpgrade;
    public string IconSlot => iconSlot;
    public string IconAction => iconAction;
    public string IconHidden => iconHidden;
    public string IconBack => iconBack;
    public Settings Settings => settings;
    public UIItemType ItemType => itemType;
    public RequirementUnitLevel Requrement => requirement;
    public RequirementUnitLevel RequirementGold => requirementGoldPrice;
    public RequirementUnitLevelEqual RequirementAdsPriceUnit => requirementAdsPriceUnit;
    public ReferenceRewardResource RewardOnCreate => rewardOnCreate;
    public ReferencePriceAds AdsPriceLevelUp => priceLevelUpAds;
    public ReferencePriceResource InGemsPriceLevelUp => priceLevelUpInGems;

    /// <summary>None after the last level.</summary>
    public ReferenceUnit? NextUnit => nextUnit ??= Find(level + 1, "Next level");
    public ReferenceUnit? LevelUpUnit => levelUpUnit ??= Find(levelOnUpgrade, "LevelUpUnit level");

    /// <summary>What a unit costs now: an ad while that is on offer, gold once the player has come so far, gems before.</summary>
    public IPrice GetPrice(IPayer payer)
    {
        if (requirementAdsPriceUnit.Check(payer) && priceAds.Check(payer, 1)) return priceAds;
        return requirementGoldPrice.Check(payer) ? price : priceInGems;
    }

    public override string GetIcon(string? type, string? quality) => type switch
    {
        "track" => iconAction,
        "hidden" => iconHidden,
        "button" => iconButton,
        "back" => iconBack,
        _ => iconSlot,
    };

    ReferenceUnit? Find(long level, string what)
    {
        var unit = ExtensionsBase.GetRefs<ReferenceUnits>(ReferenceType.Units)?.ItemsByLevel.GetValueOrDefault(level);
        if (unit is null) Log.Warning(string.Create(CultureInfo.InvariantCulture, $"{what} not found: {Id}: {level}"));
        return unit;
    }
}
