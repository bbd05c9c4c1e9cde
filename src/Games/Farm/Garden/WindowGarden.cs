namespace Vrex.UI.FARM;

/// <summary>Lays out the plots, and tells them what a tap means.</summary>
public class WindowGarden : Window
{
    public Transform slotsParent = null!;

    /// <summary>Darkens the landscape while the player is planting.</summary>
    public Widget plantBgr = null!;

    /// <summary>Where the plots lie on a phone held upright: two abreast at most, so that they can be larger.</summary>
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
            slot.Rect.Object.Add<PortraitLayout>(portraitLayout => portraitLayout.offset = uprightPlaces[slots.Count]);
            slots.Add(slot);
        }
    }

    /// <summary>It lies under every window, and leaves Escape to them.</summary>
    protected override void OnFrame() { }

    void ChangeMode(GardenMode mode)
    {
        foreach (var slot in slots) slot.ChangeMode(mode);
        plantBgr.Object.Active = mode == GardenMode.AddPlants;
    }
}

/// <summary>A plot as the garden sees it.</summary>
public interface IItemSlot : IUIItemRect
{
    /// <summary>None while the plot is empty.</summary>
    DataPlant? DataPlant { get; }

    void ChangeMode(GardenMode mode);
    void ChangePCMMode(PlantCountMode mode);
}

/// <summary>How many seeds a tap buys: one, up to the next ten, or up to the next milestone.</summary>
public enum PlantCountMode { PCM_1 = 0, PCM_10 = 1, PCM_Max = 2 }
