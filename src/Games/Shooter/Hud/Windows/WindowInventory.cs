namespace Vrex.UI;

/// <summary>A plain list of what the player's unit carries. The match goes on behind it.</summary>
public class WindowInventory : Window
{
    public Transform list = null!;

    readonly List<ItemSetting> rows = [];
    long shownIn = -1;

    /// <summary>A chest that asks for this page names no inventory.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        shownIn = Clock.Frame;
        var inventory = parameters.Get<Inventory>(0) ?? HudExtensions.OfPlayer<Inventory>();
        rows.Refill(inventory is { AllItems.Count: > 0 } ? inventory.AllItems.Select(RowOf) : [Row(0, "inventory_empty", "")]);
    }

    /// <summary>The key that opens it closes it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (Controls.WentDown(nameof(ButtonKey.Inventory)) && shownIn != Clock.Frame) Close(-1);
    }

    ItemSetting? RowOf(IInventoryItem item, int place)
    {
        if ((item as Component)?.Get<WeaponBehavior>() is not { WeaponData: { } data } weapon) return Row(place, "inventory_sweets", $"{(item as Consumable)?.Count ?? 1}");
        return Row(place, data.TitleKey(), weapon.type == WeaponType.Melee ? "" : weapon.SettingsContainer.GetSettings().ShotsLeft());
    }

    ItemSetting? Row(int place, string nameKey, string amount)
    {
        var row = UIItemType.ItemSetting.Create<ItemSetting>(list, place, nameKey);
        row?.value?.Text = amount;
        return row;
    }
}
