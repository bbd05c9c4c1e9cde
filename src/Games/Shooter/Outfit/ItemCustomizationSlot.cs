namespace Vrex.UI;

/// <summary>Shows what one part of the soldier wears, with buttons for the next and the previous piece.</summary>
public class ItemCustomizationSlot : UIBase, IItemCustomizationSlot
{
    /// <summary>Names of the part and of the piece that it wears.</summary>
    public Label? caption, currentItem;

    public Button? nextButton, previousButton;

    ICustomizationSlot? slot;

    public UIItemType ItemType => UIItemType.ItemCustomizationSlot;
    public int ID { get; set; }

    public void Initialize(params object?[] parameters)
    {
        slot = parameters.Get<ICustomizationSlot>(0);
        if (slot is { Parameter: var part }) caption?.SetText(() => $"outfit_{part}".Translate());
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        if (slot?.CurrentItem is { } worn) currentItem?.SetText(() => worn.Name.Translate());
    }

    public void DestroySelf() => Object.Destroy();

    protected override void OnFirstFrame()
    {
        nextButton?.Clicked.Add(() => Step(1));
        previousButton?.Clicked.Add(() => Step(-1));
    }

    void Step(int direction)
    {
        slot?.Next(direction);
        UpdateInfo();
    }
}

/// <summary>Row of the outfit window.</summary>
public interface IItemCustomizationSlot : IUIItem
{
    void UpdateInfo();
}
