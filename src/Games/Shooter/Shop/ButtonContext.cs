namespace Vrex.UI;

/// <summary>A button that floats beside a piece of the soldier's equipment, and asks for another article in its place.</summary>
public class ButtonContext : ItemContext, IUIItem
{
    public Image? image;
    public ItemShopType itemType;
    public WeaponSlot slot;
    public int itemId = -1;

    public UIItemType ItemType => UIItemType.ItemButtonContext;
    public int ID { get => 0; set { } }

    /// <param name="parameters">The point to follow, the picture, the kind of article and the slot.</param>
    public void Initialize(params object?[] parameters)
    {
        SetTarget(parameters.Get<Transform>(0));
        image?.Picture = parameters.Get<Picture>(0);
        itemType = parameters.Get<ItemShopType>(0);
        slot = parameters.Get<WeaponSlot>(0);
        itemId = ShooterServices.Player?.GetWeaponIdInSlot(slot) ?? -1;
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Asks as the first tile of the stack does.</summary>
    public void Click() =>
        SendToUI(Message.SelectItem, MessageType.Request, itemType, 0, true, ShooterServices.Catalogue?.GetShopEntityByID(itemId));

    public void OnHover() => SendToUI(Message.HighlightItem, slot, true);
    public void OffHover() => SendToUI(Message.HighlightItem, slot, false);
}

/// <summary>Whether a message of the shop asks or answers.</summary>
public enum MessageType { Request = 0, Answer = 1, Simple = 2 }

/// <summary>Shows or hides all the buttons that float beside a soldier. They begin hidden.</summary>
public class ItemContextEnabler : Component
{
    /// <summary>Those that are on at the first call, if nothing is said.</summary>
    public ButtonContext[] buttons = [];

    public void Check(bool value)
    {
        if (buttons.Length == 0) buttons = [.. Scene.FindComponents<ButtonContext>()];
        foreach (var button in buttons) button.AliveOrNull()?.Object.Active = value;
    }

    protected override void OnFirstFrame() => Check(false);
}
