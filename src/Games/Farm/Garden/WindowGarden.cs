namespace Vrex.UI.FARM;

/// <summary>Arranges the plots of the garden and tells them what a tap does.</summary>
public class WindowGarden : Window
{
    public Transform slotsParent = null!;

    /// <summary>Dark layer over the landscape while the player is planting.</summary>
    public Widget plantBgr = null!;

    /// <summary>Positions of the plots in an upright window. At most two are side by side, so they can be larger.</summary>
    public List<Vector2> uprightPlaces = [];

    readonly List<IItemSlot> slots = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.GardenModeChanged) ChangeMode(parameters.Get<GardenMode>(0));
        if (message == Message.GardenPCMModeChanged) slots.ForEach(slot => slot.ChangePCMMode(parameters.Get<PlantCountMode>(0)));
    }

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var plot in DataFarm.Current.Slots.ItemsSorted.Cast<DataSlotFarm>())
        {
            var slot = UIItemType.ItemSlot.Create<IItemSlot>(slotsParent, plot)!;
            slot.Rect.Object.Name = $"Slot_{slots.Count}";
            slot.Rect.Offset = plot.Reference.position;
            slot.Rect.Upright = new() { Offset = new(uprightPlaces[slots.Count] - slot.Rect.Offset, 0) };
            slots.Add(slot);
        }
    }

    /// <summary>Does nothing. The garden lies below all windows and must not react to Escape.</summary>
    protected override void OnFrame() { }

    void ChangeMode(GardenMode mode)
    {
        foreach (var slot in slots) slot.ChangeMode(mode);
        plantBgr.Object.Active = mode == GardenMode.AddPlants;
    }
}

/// <summary>A plot on screen, as the garden uses it.</summary>
public interface IItemSlot : IUIItemRect
{
    /// <summary>Card of the plant on the plot, or null if it is empty.</summary>
    DataPlant? DataPlant { get; }

    /// <summary>Sets the effect of a tap.</summary>
    void ChangeMode(GardenMode mode);

    /// <summary>Sets how many seedlings a tap buys.</summary>
    void ChangePCMMode(PlantCountMode mode);
}

/// <summary>How many seedlings a tap buys.</summary>
public enum PlantCountMode
{
    PCM_1 = 0,
    /// <summary>One click buys the seedlings that are missing to the next multiple of ten.</summary>
    PCM_10 = 1,
    /// <summary>One click buys the seedlings that are missing to the next milestone, or as many of them as the gold pays for.</summary>
    PCM_Max = 2,
}
