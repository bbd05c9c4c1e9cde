namespace Vrex.UI;

/// <summary>Shows how many players wait for a network match, and then the seconds until its start.</summary>
public class PanelWaiting : DescribedBehaviour, ISubscriber
{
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
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        ExtensionsBase.AddSubscriber(StaticType.NetEventsDispatcher, this);
        Hide();
        Log.Info("ToMatchMaker: disable", this);
    }

    void Hide()
    {
        timerPanel?.Active = false;
        Object.Active = false;
    }
}

/// <summary>Free place in the list of waiting players.</summary>
public class ItemWaiting : UIBase, IUIItem
{
    public UIItemType ItemType => UIItemType.ItemWaiting;
    public int ID { get; set; }

    public void Initialize(params object?[] parameters) { }
    public void DestroySelf() => Object.Destroy();
}
