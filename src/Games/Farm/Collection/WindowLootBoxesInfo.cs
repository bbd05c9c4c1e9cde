namespace Vrex.UI;

/// <summary>Shows the chance of each rarity in the common and in the golden box.</summary>
public class WindowLootBoxesInfo : WindowFarm
{
    /// <summary>Names of the rarities beside their chances in the common box.</summary>
    public List<Label> commonTexts = [];

    /// <summary>Names of the rarities beside their chances in the golden box.</summary>
    public List<Label> goldenTexts = [];

    /// <summary>Chance of each rarity in the common box.</summary>
    public List<Label> commonValues = [];

    /// <summary>Chance of each rarity in the golden box.</summary>
    public List<Label> goldenValues = [];

    /// <summary>References to the records of the common and the golden box.</summary>
    public ReferenceGetter lootBoxCommon = new(), lootBoxGolden = new();

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        ListChances(lootBoxCommon, commonTexts, commonValues);
        ListChances(lootBoxGolden, goldenTexts, goldenValues);
    }

    void ListChances(ReferenceGetter box, List<Label> texts, List<Label> values)
    {
        foreach (var (rarity, (text, value, reward)) in texts.Zip(values, box.GetRef<ReferenceLootBox>()!.rewards.items).Index())
        {
            text.Text = $"plantRarity_{(PlantRarity)rarity}".Translate();
            value.SetText(() => $"{reward.weight}".AsPercent());
            text.Color = value.Color = Farm.Plants.Reference.plantRaritiesColors[rarity];
        }
    }
}
