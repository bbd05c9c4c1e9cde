namespace Vrex.CRESTMOLL;

/// <summary>List of the weapons, from which the player chooses one.</summary>
public class WindowWeaponsCrestmoll : Window
{
    /// <summary>Parent of the list entries.</summary>
    public Transform root = null!;

    /// <summary>Group of the toggles in the entries. Allows only one chosen weapon.</summary>
    public ToggleGroup? toggleGroup;

    readonly List<IUIItem> items = [];
    DataWeapons? dataWeapons;

    protected override void Init() => dataWeapons = GetDatas<DataWeapons>(ReferenceType.Weapons);

    /// <summary>Fills the list if the window is visible from the start, as <see cref="AfterShow"/> is not called then.</summary>
    protected override void Initialize()
    {
        base.Initialize();
        if (IsShown) Fill();
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Fill();
    }

    void Fill()
    {
        foreach (var item in items) item.DestroySelf();
        items.Clear();
        foreach (var weapon in dataWeapons?.Items ?? [])
            if (UIItemType.ItemWeaponShop.Create(root, weapon, toggleGroup) is { } item) items.Add(item);
    }
}
