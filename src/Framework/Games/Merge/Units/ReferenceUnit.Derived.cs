namespace Vrex;

/// <summary>What follows from the level, so that the records need not say it.</summary>
public partial class ReferenceUnit : IDerived
{
    const string Category = "shop_ships";
    const string Pictures = "UI/Icons/Units/unit_";
    const string Unknown = ":#5d6a96";
    const int LevelsOfOneBackground = 10;

    public static string IdOf(long level) => $"units.ship0{level:00}";

    public void Derive()
    {
        if (id == "") id = IdOf(level);
        if (name == "") name = id + ".name";
        if (levelOnUpgrade == 0 && level > 1) levelOnUpgrade = level + 1;
        DerivePictures();
        DeriveSettings();
        DerivePrices();
        requirement.id = id + ".requirement";
        requirementGoldPrice.id = id + ".requirementGoldPrice";
        requirementAdsPriceUnit.id = id + ".requirementAdsPriceUnit";
    }

    void DerivePictures()
    {
        if (icon == "") icon = Pictures + level;
        if (iconSlot == "") iconSlot = icon;
        if (iconButton == "") iconButton = icon;
        if (iconHidden == "") iconHidden = icon + Unknown;
        // On its lane a ship that sails right is turned round, and all are drawn sailing right.
        if (iconAction == "") iconAction = icon + ":mirrored";
        if (iconBack == "") iconBack = $"{Pictures}back_{(Math.Max(level, 1) - 1) / LevelsOfOneBackground + 1}";
    }

    /// <summary>Each level earns a little more than two of the one before.</summary>
    void DeriveSettings()
    {
        if (settings.Count > 1)
        {
            settings[SettingName.Speed].max = 6;
            if (level > 0) settings[SettingName.Earning].max = settings[SettingName.Earning].current * 50 / level;
            return;
        }
        var speed = level / 10f + 1;
        var rate = MathF.Round(4.3f * MathF.Pow(2.105f, level - 1));
        settings = new() { list = [new(SettingName.Speed, new(speed)), new(SettingName.Earning, new(rate / speed))] };
    }

    void DerivePrices()
    {
        price.discountId = "permanentBonuses.unitsDiscount";
        price.dependenceReferenceType = ReferenceType.Units;
        price.dependenceReferenceId = id;
        if (priceAds.placementId == "") priceAds.placementId = "rewarded";
        if (priceLevelUpAds.id == "") priceLevelUpAds = LevelUpForAd();
        if (priceLevelUpInGems.resourceId == "" && priceLevelUpInGems.amount == 0) priceLevelUpInGems.amount = 3;
        // Ads are counted, and a price takes: so it takes less than nothing.
        priceAds.amount = priceLevelUpAds.amount = -1;
        Complete(price, "price", "resources.gold");
        Complete(priceAds, "priceAds", "resources.ads");
        Complete(priceInGems, "priceInGems", "resources.gems");
        Complete(priceLevelUpAds, "priceLevelUpAds", "resources.ads");
        Complete(priceLevelUpInGems, "priceLevelUpInGems", "resources.gems");
        Complete(rewardOnCreate, "rewardOnCreate", "resources.experience");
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
        if (price.resourceId == "") price.resourceId = resource;
    }
}
