namespace Vrex.UI;

/// <summary>The outfit window. Has a row for each part of the soldier that can be changed, and a button for a random outfit.</summary>
public class WindowEquipment : Window
{
    /// <summary>Parent of the rows.</summary>
    public Transform? content;

    public Button? randomButton;
    public SkinSelector? skinSelector;

    readonly List<IItemCustomizationSlot> items = [];
    List<ICustomizationSlot> slots = [];

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.ItemsInited || content == null || parameters.Get<IEnumerable<ICustomizationSlot>>(0) is not { } told) return;
        slots = [.. told];
        items.ReplaceItems(slots.Select(slot => UIItemType.ItemCustomizationSlot.Create<IItemCustomizationSlot>(content, slot)));
    }

    public void OnRandomClick()
    {
        Saves.Batch(() => slots.ForEach(slot => slot.Randomize()));
        items.ForEach(item => item.UpdateInfo());
    }

    /// <summary>Subscribes the skin selector early. Its own first frame comes only when the window opens, after the message with the current skin.</summary>
    protected override void Init()
    {
        pressEffect.Wire(randomButton, OnRandomClick);
        if (skinSelector == null) return;
        ExtensionsBase.AddSubscriber(StaticType.UI, skinSelector);
        Log.Info("Add Skin Selector", this);
    }
}
