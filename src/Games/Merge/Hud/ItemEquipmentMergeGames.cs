namespace Vrex;

/// <summary>An upgrade of the player's with its grade. It leads to the shop, where the next one is sold.</summary>
public class ItemEquipmentMergeGames : UIBase, IUIItem
{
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
        button.Interactable = bonusData != null && DataTutorial is not { Step: <= WindowShopMergeGame.LastStepWithoutOthers };
        if (bonusData == null) icon.Picture = emptySprite;
        else if (bonusData.CurrentGrade is { } grade) Show(grade);
    }

    protected override void Init() => pressEffect.Wire(button, OnButtonClick);
    protected override void OnDestroyed() => Follow(null);

    static void OnButtonClick() => SendToUI(Message.SetPage, Page.Shop, WindowShopMergeGame.OthersTab);

    void Show(ReferenceBonusGrade grade)
    {
        icon.Picture = Resources.Load<Picture>(grade.Icon) ?? icon.Picture;
        captionText.SetText(() => grade.Name);
        levelText.SetText(() => $"({"c_lv".Translate()}{grade.level})");
        descriptionText.SetText(() => grade.Description);
    }

    void Follow(DataPermanentBonus? next)
    {
        bonusData?.OnChangedItem -= UpdateItem;
        bonusData = next;
        bonusData?.OnChangedItem += UpdateItem;
    }
}
