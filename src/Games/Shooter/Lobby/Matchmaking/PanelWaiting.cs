namespace Vrex.UI;

/// <summary>Shows how many players a network's room holds, and then the seconds until their match.</summary>
public class PanelWaiting : DescribedBehaviour, ISubscriber
{
    static readonly StaticType[] senders = [StaticType.UI, StaticType.NetEventsDispatcher];

    public Label? count, timer;
    public SceneObject? timerPanel;

    public void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.JoinRoom:
                Log.Info("ToMatchMaker: enable", this);
                Object.Active = true;
                break;
            case Message.Connected or Message.Disconnected when ExtensionsBase.Instance(StaticType.Connector) is IConnector room:
                count?.Text = $"{room.PlayersCount}";
                break;
            case Message.NetMessageReceive when parameters.Get<NetEvent>(0) == NetEvent.StartBattle: Hide(); break;
            case Message.NetMessageReceive when parameters.Get<NetEvent>(0) == NetEvent.PrepareToStartBattle:
                Log.Info($"PrepareToStartBattle: {parameters.Int()}", this);
                timerPanel?.Active = true;
                timer?.Text = $"{parameters.Int()}";
                break;
        }
    }

    protected override void OnFirstFrame()
    {
        foreach (var sender in senders) ExtensionsBase.AddSubscriber(sender, this);
        Hide();
        Log.Info("ToMatchMaker: disable", this);
    }

    protected override void OnDestroyed()
    {
        foreach (var sender in senders) ExtensionsBase.RemoveSubscriber(sender, this);
    }

    void Hide()
    {
        timerPanel?.Active = false;
        Object.Active = false;
    }
}

/// <summary>A free place in the list of those who wait.</summary>
public class ItemWaiting : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemWaiting;
    public int ID { get; set; }

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
