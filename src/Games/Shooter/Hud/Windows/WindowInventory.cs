namespace Vrex.UI;

/// <summary>A plain list of what the player's unit carries. The match goes on behind it.</summary>
public class WindowInventory : Window
{
    public Transform list = null!;

    readonly List<IUIItem> rows = [];
    long shownIn = -1;

    /// <summary>A chest that asks for this page names no inventory.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        shownIn = Clock.Frame;
        var inventory = parameters.Get<Inventory>(0) ?? ActionServices.GameManager?.Current.OrNone()?.Transform.Object.Get<Inventory>();
        var carried = (inventory?.AllItems ?? []).Select(Describe).DefaultIfEmpty((Name: "inventory_empty".Translate(), Amount: ""));
        rows.Refill(carried.Select(item => UIItemType.ItemSetting.Create(list, item.Name, item.Amount)));
    }

    /// <summary>The key that opens it closes it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Controls.WentDown(nameof(ButtonKey.Inventory)) && shownIn != Clock.Frame) Close(-1);
    }

    static (string Name, string Amount) Describe(IInventoryItem item)
    {
        if ((item as Component)?.Get<WeaponBehavior>() is not { WeaponData: { } data } weapon) return ("inventory_sweets".Translate(), $"{(item as Consumable)?.Count ?? 1}");
        var settings = weapon.SettingsContainer.GetSettings();
        return (data.Title(), weapon.type == WeaponType.Melee ? "" : $"{settings.ValueOf(SettingName.Cage)}/{settings.ValueOf(SettingName.Ammunition)}");
    }
}
