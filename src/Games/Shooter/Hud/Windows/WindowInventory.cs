namespace Vrex.UI;

/// <summary>Lists what the player's unit carries. The match goes on meanwhile.</summary>
public class WindowInventory : Window
{
    public Transform list = null!;

    readonly List<ItemSetting> rows = [];

    /// <summary>Gives way to the score board, which opens automatically when the player is defeated and when the match ends.</summary>
    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (IsShown && message == Message.WindowOpened && parameters.Get<WindowType>(0) == WindowType.Result) Close(-1);
    }

    /// <summary>Fills the list. The player's own inventory is shown if the request names none, as is the case when he opens a chest.</summary>
    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var inventory = parameters.Get<Inventory>(0) ?? HudExtensions.GetFromPlayer<Inventory>();
        var carried = inventory == null ? [] : Carried(inventory).ToArray();
        rows.ReplaceItems(carried.Length > 0 ? carried.Select(RowOf) : [Row(0, "inventory_empty", "")]);
    }

    /// <summary>Closes the window with the key that opens it.</summary>
    protected override void OnFrame()
    {
        base.OnFrame();
        if (InputActions.WentDown(nameof(ButtonKey.Inventory))) Close(-1);
    }

    /// <summary>Returns all items of the unit. Includes sidearms, which take no space in the inventory.</summary>
    static IEnumerable<IInventoryItem> Carried(Inventory inventory) =>
        inventory.AllItems.Concat((inventory.Get<WeaponSwitcher>()?.Sidearms ?? []).Select(sidearm => sidearm.Get<IInventoryItem>()).OfType<IInventoryItem>());

    ItemSetting? RowOf(IInventoryItem item, int place)
    {
        if ((item as Component)?.Get<WeaponBehavior>() is not { WeaponData: { } data } weapon) return Row(place, "inventory_sweets", $"{(item as Consumable)?.Count ?? 1}");
        return Row(place, data.TitleKey(), AmountOf(weapon, weapon.SettingsContainer.GetSettings()));
    }

    /// <summary>Returns the ammunition as text. For a sidearm it is one sum, as on the battle screen.</summary>
    static string AmountOf(WeaponBehavior weapon, Settings numbers) => weapon.type == WeaponType.Melee ? ""
        : weapon.IsSidearm ? $"{numbers.UsesLeft()}" : numbers.ShotsLeft();

    ItemSetting? Row(int place, string nameKey, string amount)
    {
        var row = UIItemType.ItemSetting.Create<ItemSetting>(list, place, nameKey);
        row?.value?.Text = amount;
        return row;
    }
}
