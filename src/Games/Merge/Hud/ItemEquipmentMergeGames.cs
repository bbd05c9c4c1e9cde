namespace Vrex;

/// <summary>Icon of one of the player's upgrades and its grade. A click opens the shop on its upgrades tab.</summary>
public class ItemEquipmentMergeGames : UIBase, IUIItem
{
    public Image icon = null!;
    public Button button = null!;
    public Label captionText = null!, levelText = null!, descriptionText = null!;

    /// <summary>Picture shown if the upgrade doesn't exist.</summary>
    public Picture? emptySprite;

    DataPermanentBonus? bonusData;

    public UIItemType ItemType => UIItemType.ItemEquipmentIcon;

    /// <summary>Sets up the icon. Parameter: the <see cref="DataPermanentBonus"/> to show, or null.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataPermanentBonus>(0));
        UpdateItem();
    }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem()
    {
        button.Interactable = bonusData != null && DataTutorial is not { At: <= WindowShopMergeGame.LastStepWithoutOthers };
        if (bonusData == null) icon.Picture = emptySprite;
        else if (bonusData.CurrentGrade is { } grade) Show(grade);
    }

    protected override void Init() => pressEffect.Wire(button, OnButtonClick);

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
