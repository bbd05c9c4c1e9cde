namespace Vrex.UI;

/// <summary>Label with the key to press, over the object that the player can use now.</summary>
public class InteractiveButtonContext : ItemContext, ISubscriber, IUIItem
{
    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemButtonContext;

    public void Initialize(params object?[] parameters) { }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.SetCurrentInteract) SetTarget(parameters.Get<Transform>(0));
    }

    public void DestroySelf() => Object.Destroy();

    protected override void Init()
    {
        ActionServices.InteractiveContainer?.AddSubscriber(this);
        SetTarget(ActionServices.InteractiveContainer?.Current.AliveOrNull()?.Transform);
    }
}
