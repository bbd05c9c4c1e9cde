namespace Vrex;

/// <summary>A button that messages show and hide, and that sends a message when it is clicked.</summary>
public class UIButton : UIButtonBase, ISender, ISubscriber
{
    public List<Message> messagesToShow = [];

    /// <summary>Messages that hide the button. They take precedence over <see cref="messagesToShow"/>.</summary>
    public List<Message> messagesToHide = [];

    public Message messageOnClick = Message.None;
    public bool hideOnClick = true;
    public bool hideOnStart = true;

    readonly SubscriberList subscribers = new();

    public IReadOnlyList<ISubscriber> Subscribers => subscribers.Active;

    public void AddSubscriber(ISubscriber subscriber) => subscribers.Add(subscriber);
    public void RemoveSubscriber(ISubscriber subscriber) => subscribers.Remove(subscriber);

    public void Event(Message message, params object?[] parameters)
    {
        Log.Info($"{Object.Name} Event: {message}", this);
        subscribers.Send(message, parameters);
    }

    public virtual void Reaction(Message message, object?[] parameters)
    {
        if (messagesToShow.Contains(message)) Object.Active = true;
        if (messagesToHide.Contains(message)) Object.Active = false;
    }

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        if (hideOnClick) Object.Active = false;
        if (messageOnClick == Message.None) return;
        Log.Info($"[UIButton] Click event to button {Object.Name}");
        SendToUI(messageOnClick);
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        if (UI is { } hub) AddSubscriber(hub);
        if (hideOnStart) Object.Active = false;
    }
}

/// <summary>A button that opens a web page.</summary>
public class UIButtonURL : UIButtonBase
{
    public string url = "";

    protected override void OnTweenComplete()
    {
        base.OnTweenComplete();
        Device.OpenUrl(url);
    }
}
