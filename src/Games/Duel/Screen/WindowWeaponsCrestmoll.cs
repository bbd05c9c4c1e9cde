namespace Vrex.CRESTMOLL;

/// <summary>Lists the weapons, to choose one.</summary>
public class WindowWeaponsCrestmoll : Window
{
    public Transform root = null!;
    public ToggleGroup? toggleGroup;

    readonly List<IUIItem> items = [];
    DataWeapons? dataWeapons;

    protected override void Init() => dataWeapons = GetDatas<DataWeapons>(ReferenceType.Weapons);

    /// <summary>A window that starts shown is not told that it has been.</summary>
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
