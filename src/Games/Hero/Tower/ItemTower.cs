namespace Vrex.UI;

/// <summary>Base class of items that show a storey of the tower and update when the tower grows.</summary>
public abstract class ItemStorey : UIBase
{
    public string dataTowerId = "towers.main";

    public ReferenceTowerGradeHero? Grade { get; private set; }
    protected DataTowerHero? Record { get; private set; }

    public void DestroySelf() => Object.Destroy();

    public void UpdateItem(ReferenceTowerGradeHero? grade)
    {
        Grade = grade;
        if (Record == null)
        {
            Record = GetData<DataTowerHero>(ReferenceType.Towers, dataTowerId);
            Record?.OnChangedItem += UpdateData;
        }
        UpdateData();
    }

    public void UpdateData()
    {
        if (Grade != null && Record != null) Draw(Grade, Record);
    }

    protected abstract void Draw(ReferenceTowerGradeHero grade, DataTowerHero tower);

    /// <summary>Updates the item, because the number of stars may have changed while it was hidden.</summary>
    protected override void OnEnabled() => UpdateData();
}

/// <summary>Tile for a storey in the list.</summary>
public class ItemTower : ItemStorey, IUIItem
{
    const long ClickBuzz = 45, SelectBuzz = 60;

    public Image towerIcon = null!;

    /// <summary>Shade over the picture.</summary>
    public Image shoreImage = null!;
    public Label lvlCaption = null!;
    public SceneObject lockedBG = null!, usedSkinCheckIcon = null!;

    /// <summary>Copy of the picture that is visible only while the tile is selected. Null if a tile has none.</summary>
    public Image? darkIcon;

    public Toggle towerToggle = null!;

    /// <summary>Colours of the shade over a storey that the player can't pay for, and over one that he can.</summary>
    public Color lockShoreColor = new(0, 0, 0, 225 / 255f), unlockShoreColor = new(0, 0, 0, 108 / 255f);

    public UIItemType ItemType => UIItemType.ItemTower;

    /// <summary>Sets up the tile. Parameters: the storey, and the toggle group of the list.</summary>
    public void Initialize(params object?[] parameters)
    {
        towerToggle.Group = parameters.Get<ToggleGroup>(0);
        UpdateItem(parameters.Get<ReferenceTowerGradeHero>(0));
    }

    public void OnItemClick()
    {
        if (Grade != null) SendToUI(Message.ItemClick, Grade);
        darkIcon?.Object.Active = towerToggle.Checked;
        VibrationSystem?.Vibrate(ClickBuzz);
        UpdateData();
    }

    public void Select()
    {
        VibrationSystem?.Vibrate(SelectBuzz);
        if (towerToggle.Checked) OnItemClick();
        else towerToggle.Checked = true;
    }

    protected override void Init() => towerToggle.Changed.Add(isOn =>
    {
        if (isOn) OnItemClick();
        else darkIcon?.Object.Active = false;
    });

    protected override void Draw(ReferenceTowerGradeHero grade, DataTowerHero tower)
    {
        usedSkinCheckIcon.Active = grade.Order < tower.Level;
        lockedBG.Active = !tower.Unlocked(grade);
        shoreImage.Color = tower.Available(grade, Payer!) ? unlockShoreColor : lockShoreColor;
        towerIcon.Picture = Resources.Load<Picture>(grade.Icon);
        darkIcon?.Picture = towerIcon.Picture;
        lvlCaption.SetText(() => grade.Name.Translate(grade.Order));
    }
}

/// <summary>Details of the selected storey: its weapon, its price, and whether it is built, next, or still locked.</summary>
public class ItemTowerInformer : ItemStorey, IUIItem
{
    const long Buzz = 100;

    public Button upgradeButton = null!;

    /// <summary>Price on the button, and price of a storey that is still locked.</summary>
    public Label? updateButtonCostText, UnawailableCostCaptionText;

    public SceneObject upgradedTextPlacer = null!, priceArea = null!;
    public Image? weaponIcon;
    public Label? storeyText, giftText;

    public UIItemType ItemType => UIItemType.ItemTowerInformer;

    /// <summary>Sets up the item. Parameter: the storey to show.</summary>
    public void Initialize(params object?[] parameters) => UpdateItem(parameters.Get<ReferenceTowerGradeHero>(0));

    public void OnUpgradeClick()
    {
        if (Record != null && Grade?.Order == Record.Level && Record.Upgrade(Payer!)) VibrationSystem?.Vibrate(Buzz);
    }

    protected override void Init() => pressEffect.Wire(upgradeButton, OnUpgradeClick);

    protected override void Draw(ReferenceTowerGradeHero grade, DataTowerHero tower)
    {
        upgradeButton.Object.Active = grade.Order == tower.Level;
        upgradeButton.Interactable = tower.Available(grade, Payer!);
        upgradedTextPlacer.Active = grade.Order < tower.Level;
        priceArea.Active = !tower.Unlocked(grade);
        updateButtonCostText?.SetText(() => grade.price.GetAmountString(Payer!));
        UnawailableCostCaptionText?.SetText(() => grade.price.GetAmountString(Payer!));
        weaponIcon?.Picture = Resources.Load<Picture>(grade.Weapon?.Icon ?? "");
        storeyText?.SetText(() => "tower_storey".Translate(grade.Order + 1));
        giftText?.SetText(() => "tower_gift".Translate(grade.Weapon?.Name.Translate()));
    }
}
