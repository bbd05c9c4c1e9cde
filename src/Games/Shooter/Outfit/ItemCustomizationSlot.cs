namespace Vrex.UI;

/// <summary>Names what one part of the soldier wears, and steps through its looks.</summary>
public class ItemCustomizationSlot : UIBase, IItemCustomizationSlot
{
    /// <summary>The part, and its present look.</summary>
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

/// <summary>A row of the outfit's window.</summary>
public interface IItemCustomizationSlot : IUIItem
{
    void UpdateInfo();
}
