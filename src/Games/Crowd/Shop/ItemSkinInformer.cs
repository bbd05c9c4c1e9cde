namespace Vrex.CROWD;

/// <summary>Says of what is picked in a shop whether it is worn, which quest unlocks it, or else how rare it is.</summary>
public class ItemSkinInformer : ItemCrowd
{
    /// <summary>For what the player has, and for what a quest still holds back.</summary>
    public SceneObject? selectedContainer, unawailableContainer;
    public Label? unitTypeCaption;
    public Image progressSlider = null!;
    public Label progressText = null!, taskCaptionText = null!;

    /// <summary>On while it is worn. It belongs into <see cref="selectedContainer"/>, or what is locked could be put on.</summary>
    public Toggle selectionToggle = null!;
    public SceneObject selectCaption = null!, selectedCaption = null!;

    /// <summary>-1 for none.</summary>
    public int soundOnClick = -1;

    DataObjectsCrowd collection = null!;
    DataObjectCrowd data = null!;

    public override UIItemType ItemType => UIItemType.ItemSkinInformer;

    /// <summary>Takes the skin or effect, and all of its family.</summary>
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
        progressText.Text = quest.Text(Payer!);
        taskCaptionText.Text = quest.Description;
    }
}
