namespace Vrex.UI.FARM;

/// <summary>Lets the player choose the plant for an empty plot.</summary>
public class WindowPickPlant : WindowFarm
{
    /// <summary>Width available for the cards in pixels, and highest scale of the cards.</summary>
    const float Room = 760, LargestScale = 1.3f;

    /// <summary>Parent of the cards, with a grid that sets their size.</summary>
    public Transform itemsParent = null!;
    public Button btnClose = null!;
    public Label title = null!;

    /// <summary>Lowest number of cards. Empty ones are added if there are too few plants.</summary>
    public int fewestCards = 6;

    readonly List<IUIItem> slots = [];

    public void Clear()
    {
        foreach (var card in slots) card.DestroySelf();
        slots.Clear();
    }

    protected override void Init() => btnClose.Clicked.Add(() => Close(-1));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        // A player who returns from another window sees the same plot, although it isn't named again.
        if (parameters.Get<DataSlotFarm>(0) is not { } plot) return;
        Clear();
        var plants = Farm.Plants.Cards.FindAll(plant => plant.Reference.group == plot.Reference.group);
        UnlockOne(plants);
        var size = itemsParent.Object.Get<Grid>()!.CellSize;
        for (var i = 0; i < Math.Max(fewestCards, plants.Count); i++)
            slots.Add(UIItemType.ItemPickPlant.Create(itemsParent, plants.ElementAtOrDefault(i), plot, Page.PickPlant, size)!);
        FitCards();
        ShowTitle(RarityOf(plot.Reference.group));
    }

    /// <summary>Arranges the cards in two rows and scales them to fit the window.</summary>
    void FitCards()
    {
        var grid = itemsParent.Object.Get<Grid>()!;
        grid.Columns = (slots.Count + 1) / 2;
        itemsParent.Zoom = Math.Min(LargestScale, Room / grid.PreferredSize(0).X);
    }

    static void UnlockOne(List<DataPlant> plants)
    {
        if (plants.FindIndex(plant => plant.Unlocked) is >= 0 and var first) Log.Info($"unlocked {first}");
        else plants.FirstOrDefault()?.ForceUnlock();
    }

    void ShowTitle(PlantRarity rarity)
    {
        var color = Farm.Plants.Reference.plantRaritiesColors[(int)rarity];
        title.SetText(() => "pickPlant_title".Translate($"plantRarity_{rarity}".Translate().Color(color).ToLowerInvariant()));
    }

    static PlantRarity RarityOf(long group) => group switch
    {
        < 3 => PlantRarity.common,
        < 6 => PlantRarity.uncommon,
        < 8 => PlantRarity.rare,
        _ => PlantRarity.legendary,
    };
}
