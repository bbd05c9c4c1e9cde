namespace Vrex.UI.FARM;

/// <summary>Asks what is to grow on the empty plot that was tapped.</summary>
public class WindowPickPlant : WindowFarm
{
    /// <summary>The width that the cards may take, and how far they are enlarged where there is more than enough.</summary>
    const float Room = 760, LargestScale = 1.3f;

    /// <summary>Has a grid, whose cells the cards fill.</summary>
    public Transform itemsParent = null!;
    public Button btnClose = null!;
    public Label title = null!;

    /// <summary>Blank cards make up for the plants that a plot has too few.</summary>
    public int fewestCards = 6;

    readonly List<IUIItem> slots = [];

    public void Clear()
    {
        foreach (var card in slots) card.DestroySelf();
        slots.Clear();
    }

    protected override void Init() => btnClose.Clicked.Add(() => Request(Page.Base));

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        // A window that came between leads back here without naming the plot again.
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

    /// <summary>They stand in two rows, which shrink where they would be wider than the window.</summary>
    void FitCards()
    {
        var grid = itemsParent.Object.Get<Grid>()!;
        grid.Columns = (slots.Count + 1) / 2;
        var scale = Math.Min(LargestScale, Room / grid.PreferredSize(0).X);
        itemsParent.LocalScale = new(scale, scale, 1);
    }

    static void UnlockOne(List<DataPlant> plants)
    {
        if (plants.FindIndex(plant => plant.Unlocked) is >= 0 and var first) Log.Info($"unlocked {first}");
        else plants.FirstOrDefault()?.ForceUnlock();
    }

    void ShowTitle(PlantRarity rarity)
    {
        var color = Farm.Plants.Reference.plantRaritiesColors[(int)rarity];
        title.SetText(() => string.Format("pickPlant_title".Translate(), $"plantRarity_{rarity}".Translate().Color(color).ToLowerInvariant()));
    }

    static PlantRarity RarityOf(long group) => group switch
    {
        < 3 => PlantRarity.common,
        < 6 => PlantRarity.uncommon,
        < 8 => PlantRarity.rare,
        _ => PlantRarity.legendary,
    };
}
