namespace Vrex.UI;

/// <summary>Button that floats beside a piece of the soldier's equipment, and opens the choice of another one.</summary>
public class ButtonContext : ItemContext, IUIItem
{
    public Image? image;
    public ItemShopType itemType;
    public WeaponSlot slot;

    /// <summary>Id of the article that the slot contains; -1 for none.</summary>
    public int itemId = -1;

    public UIItemType ItemType => UIItemType.ItemButtonContext;
    public int ID { get => 0; set { } }

    /// <param name="parameters">Object to follow, picture, type of the article, and slot.</param>
    public void Initialize(params object?[] parameters)
    {
        SetTarget(parameters.Get<Transform>(0));
        image?.Picture = parameters.Get<Picture>(0);
        itemType = parameters.Get<ItemShopType>(0);
        slot = parameters.Get<WeaponSlot>(0);
        itemId = ShooterServices.Player?.GetWeaponIdInSlot(slot) ?? -1;
    }

    public void DestroySelf() => Object.Destroy();

    /// <summary>Requests another article, in the same way as the first tile of the weapon stack.</summary>
    public void Click() =>
        SendToUI(Message.SelectItem, MessageType.Request, itemType, 0, true, ShooterServices.Catalogue?.GetShopEntityByID(itemId));

    /// <summary>Highlights the piece of equipment while the pointer is over the button.</summary>
    public void OnHover() => SendToUI(Message.HighlightItem, slot, true);

    public void OffHover() => SendToUI(Message.HighlightItem, slot, false);
}

/// <summary>Whether a message of the shop is a request or an answer.</summary>
public enum MessageType { Request = 0, Answer = 1, Simple = 2 }

/// <summary>Shows or hides all buttons that float beside a soldier. They are hidden at first.</summary>
public class ItemContextEnabler : Component
{
    /// <summary>The buttons. If empty, all active ones that the scene contains at the first call.</summary>
    public ButtonContext[] buttons = [];

    /// <summary>Shows or hides the buttons.</summary>
    public void Check(bool value)
    {
        if (buttons.Length == 0) buttons = [.. Scene.FindComponents<ButtonContext>()];
        foreach (var button in buttons) button.AliveOrNull()?.Object.Active = value;
    }

    protected override void OnFirstFrame() => Check(false);
}
