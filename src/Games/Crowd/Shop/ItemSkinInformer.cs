namespace Vrex.CROWD;

/// <summary>Details of the item selected in a shop: whether it is in use, which quest unlocks it, or how rare it is.</summary>
public class ItemSkinInformer : ItemCrowd
{
    /// <summary>Parts shown for an item that the player owns, and for one that still needs a quest.</summary>
    public SceneObject? selectedContainer, unawailableContainer;
    public Label? unitTypeCaption;
    public Image progressSlider = null!;
    public Label progressText = null!, taskCaptionText = null!;

    /// <summary>Toggle that puts the item to use. Must be inside <see cref="selectedContainer"/>; otherwise locked items could be used, too.</summary>
    public Toggle selectionToggle = null!;
    public SceneObject selectCaption = null!, selectedCaption = null!;

    /// <summary>Sound when an item is put to use. -1 for none.</summary>
    public int soundOnClick = -1;

    DataObjectsCrowd collection = null!;
    DataObjectCrowd data = null!;

    public override UIItemType ItemType => UIItemType.ItemSkinInformer;

    /// <summary>Parameters: the skin or effect, and the collection that it belongs to.</summary>
    public override void Initialize(params object?[] parameters)
    {
        collection = parameters.Get<DataObjectsCrowd>(0)!;
        selectionToggle.Changed.Add(() => ChangeSelectionText(withSound: true));
        UpdateItem(parameters.Get<DataObjectCrowd>(0)!);
    }

    public void UpdateItem(DataObjectCrowd item)
    {
        data = item;
        (selectionToggle.Checked, selectionToggle.Interactable) = (item.IsCurrent, !item.IsCurrent);
        UpdateData();
    }

    public void UpdateData()
    {
        var record = data.Reference!;
        var isAvailable = data.Available(Payer!);
        var isHeldBack = !isAvailable && !record.Requirement.Check(Payer!);
        selectedContainer?.Active = isAvailable;
        unawailableContainer?.Active = isHeldBack;
        unitTypeCaption?.Object.Active = !isAvailable && !isHeldBack;
        unitTypeCaption?.Text = record.TypeUnit.Translate();
        if (isHeldBack) ShowQuest(record.Requirement);
        ChangeSelectionText(withSound: false);
    }

    public void ChangeSelectionText(bool withSound)
    {
        (selectCaption.Active, selectedCaption.Active) = (!selectionToggle.Checked, selectionToggle.Checked);
        if (selectionToggle.Checked && !data.IsCurrent) SelectSkin(withSound);
    }

    public void SelectSkin(bool withSound)
    {
        if (withSound && soundOnClick >= 0) Sounds?.Play(soundOnClick);
        collection.SetCurrent(data);
    }

    void ShowQuest(IRequirement quest)
    {
        progressSlider.Amount = (float)quest.Percent(Payer!);
        progressText.SetText(() => quest.Text(Payer!));
        taskCaptionText.Text = quest.Description;
    }
}
