namespace Vrex;

/// <summary>An upgrade of the player's with its grade. It leads to the shop, where the next one is sold.</summary>
public class ItemEquipmentMergeGames : UIBase, IUIItem
{
    /// <summary>The last step of the tutorial in which the player shall not leave for the shop.</summary>
    const int LastStepWithoutShop = 32;

    /// <summary>The part of the shop that sells upgrades.</summary>
    const int OthersTab = 1;

    public Image icon = null!;
    public Button button = null!;
    public Label captionText = null!, levelText = null!, descriptionText = null!;

    /// <summary>Stands for a bonus that is not there.</summary>
    public Picture? emptySprite;

    DataPermanentBonus? bonusData;

    public UIItemType ItemType => UIItemType.ItemEquipmentIcon;

    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataPermanentBonus>(0));
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        button.Interactable = bonusData != null && DataTutorial is not { Step: <= LastStepWithoutShop };
        if (bonusData == null) icon.Picture = emptySprite;
        else if (bonusData.CurrentGrade is { } grade) Show(grade);
    }

    protected override void Init() => pressing.Wire(button, OnButtonClick);
    protected override void OnDestroyed() => Follow(null);

    static void OnButtonClick() => UI?.Reaction(Message.SetPage, [Page.Shop, OthersTab]);

    void Show(ReferenceBonusGrade grade)
    {
        icon.Picture = Resources.Load<Picture>(grade.Icon) ?? icon.Picture;
        captionText.Say(() => grade.Name);
        levelText.Say(() => $"({"c_lv".Translate()}{grade.level})");
        descriptionText.Say(() => grade.Description);
    }

    void Follow(DataPermanentBonus? next)
    {
        bonusData?.OnChangedItem -= UpdateItem;
        bonusData = next;
        bonusData?.OnChangedItem += UpdateItem;
    }
}
