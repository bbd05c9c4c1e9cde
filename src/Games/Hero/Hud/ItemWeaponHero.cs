namespace Vrex.HERO;

/// <summary>A weapon's cell. During a run it shows the grade, and a tap puts the weapon in the hero's hand.</summary>
public class ItemWeaponHero : UIBase, IUIItem
{
    const float Faint = 0.5f;

    public Button weaponButton = null!;

    /// <summary>Group that sets the opacity of the cell and whether it takes taps.</summary>
    public WidgetGroup canvasGR = null!;

    public Image imageBG = null!, weaponIcon = null!;
    public Label weaponLevelLabel = null!;
    public SceneObject weaponLevelPlacer = null!;

    /// <summary>Background of a weapon that hasn't been found in this run.</summary>
    public Picture? disabledWeapon;

    /// <summary>Background of a weapon that was found, and of all weapons outside a run.</summary>
    public Picture? enabledWeapon;

    /// <summary>Background of the weapon in the hero's hand.</summary>
    public Picture? selectedWeapon;

    DataWeaponHero? weapon;
    bool inventoryShow, isLocked;

    public UIItemType ItemType => UIItemType.ItemWeaponHero;

    /// <summary>Shows a list of weapons. Reuses existing cells, creates missing ones and destroys the rest.</summary>
    public static void Fill(List<ItemWeaponHero> cells, List<Data> weapons, Func<int, Transform> placeOf, bool inventoryShow)
    {
        for (var i = 0; i < weapons.Count; i++)
            if (i < cells.Count) cells[i].Initialize(weapons[i], inventoryShow);
            else cells.Add(UIItemType.ItemWeaponHero.Create<ItemWeaponHero>(placeOf(i), weapons[i], inventoryShow)!);
        foreach (var spare in cells[weapons.Count..]) spare.DestroySelf();
        cells.RemoveRange(weapons.Count, cells.Count - weapons.Count);
    }

    /// <summary>Parameters: the weapon, and whether it is only on display.</summary>
    public void Initialize(params object?[] parameters)
    {
        Follow(parameters.Get<DataWeaponHero>(0));
        inventoryShow = parameters.Get<bool>(0);
        UpdateData();
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Allows or forbids taps on the cell.</summary>
    public void SetActive(bool state)
    {
        isLocked = !state;
        UpdateData();
    }

    /// <summary>Updates the cell. If it can't be used, taps go through it.</summary>
    public void UpdateData()
    {
        if (weapon is not { Reference: var record }) return;
        var isFound = weapon.Available && !inventoryShow;
        weaponButton.Enabled = canvasGR.TakesPointer = isFound && !isLocked;
        canvasGR.Opacity = isFound || inventoryShow ? 1 : Faint;
        weaponIcon.Picture = record.LoadPicture(record.Icon, isFound ? weapon.Grade : 0) ?? weaponIcon.Picture;
        weaponLevelLabel.Text = $"{Math.Min(weapon.Grade + 1, record.grades.items.Count)}";
        weaponLevelPlacer.Active = !inventoryShow;
        imageBG.Picture = inventoryShow ? enabledWeapon : !isFound ? disabledWeapon : weapon.IsCurrent ? selectedWeapon : enabledWeapon;
    }

    public void OnClickItem()
    {
        if (!inventoryShow) SendToUI(Message.ItemClick, weapon);
    }

    protected override void Init() => weaponButton.Clicked.Add(OnClickItem);

    /// <summary>Shows another weapon. Subscribes to the whole collection, because only that reports when all weapons are reset.</summary>
    void Follow(DataWeaponHero? next)
    {
        weapon?.DataCollection?.OnChangedCollection -= UpdateData;
        weapon = next;
        weapon?.DataCollection?.OnChangedCollection += UpdateData;
    }
}
