/*
 * Turns a merge unit into a dictionary and back, with nested prices, rewards and requirements as
 * dictionaries of their own. Both directions have to use the same keys. ReferenceUnits.NewItem
 * depends on them too: it serializes the highest level, overwrites some entries and creates the
 * next unit from the result.
 */
namespace Vrex;

public partial class ReferenceUnit
{
    /// <summary>
    /// The indexer entries are written over a copy of the base's, so a key present in both takes
    /// the value from here.
    /// </summary>
    public override Dictionary<string, object?> Serialize() => new(base.Serialize())
    {
        ["iconSlot"] = iconSlot,
        ["iconAction"] = iconAction,
        ["iconHidden"] = iconHidden,
        ["iconBack"] = iconBack,
        ["iconButton"] = iconButton,
        ["settings"] = settings.Serialize(),
        ["level"] = level,
        ["levelOnUpgrade"] = levelOnUpgrade,
        ["price"] = price.Serialize(),
        ["priceAds"] = priceAds.Serialize(),
        ["priceInGems"] = priceInGems.Serialize(),
        ["priceLevelUpInGems"] = priceLevelUpInGems.Serialize(),
        ["rewardOnCreate"] = rewardOnCreate.Serialize(),
        ["requirement"] = requirement.Serialize(),
        ["requirementGoldPrice"] = requirementGoldPrice.Serialize(),
        ["requirementAdsPriceUnit"] = requirementAdsPriceUnit.Serialize(),
    };

    public override void Deserealize(Dictionary<string, object?>? dictionary)
    {
        // Without a dictionary the unit keeps its present values, and Derive does not run.
        if (dictionary is null) return;
        base.Deserealize(dictionary);
        level = dictionary.Extract<long>("level");
        levelOnUpgrade = dictionary.Extract<long>("levelOnUpgrade");
        iconSlot = dictionary.Extract<string>("iconSlot") ?? "";
        iconAction = dictionary.Extract<string>("iconAction") ?? "";
        iconHidden = dictionary.Extract<string>("iconHidden") ?? "";
        iconBack = dictionary.Extract<string>("iconBack") ?? "";
        iconButton = dictionary.Extract<string>("iconButton") ?? "";
        // Settings are filled in place and stay the same object, while the prices, the reward and
        // the requirements below are replaced by new ones.
        settings.Deserealize(Part("settings"));
        price = new(Part("price"));
        priceAds = new(Part("priceAds"));
        priceInGems = new(Part("priceInGems"));
        priceLevelUpInGems = new(Part("priceLevelUpInGems"));
        rewardOnCreate = new(Part("rewardOnCreate"));
        requirement = new(Part("requirement"));
        requirementGoldPrice = new(Part("requirementGoldPrice"));
        requirementAdsPriceUnit = new(Part("requirementAdsPriceUnit"));
        // Comes last, when the fields above hold their new values.
        Derive();

        Dictionary<string, object?>? Part(string key) => dictionary.Extract<Dictionary<string, object?>>(key);
    }
}
