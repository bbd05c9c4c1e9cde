namespace Vrex.UI.RESQUE;

/// <summary>Button that offers a subscription. Hidden at the start, and again some seconds after the message <see cref="Message.Subscribe"/>.</summary>
public class PanelSubscribe : UIBase, ISubscriber
{
    /// <summary>Part of the panel that is shown and hidden.</summary>
    public Transform selfRect = null!;

    public Button subscribeButton = null!;

    /// <summary>Seconds until the button is hidden, as given in the last message.</summary>
    public int length = 5;

    Routine? hiding;

    /// <summary>Sends <see cref="Message.Subscribe"/> when the button is clicked. Nothing else happens, since the game sells no subscription.</summary>
    public void OnSubscribe() => UI?.Event(Message.Subscribe, true);

    public void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Subscribe) return;
        length = parameters.Get<int>(0);
        if (length <= 0) return;
        hiding?.Stop();
        hiding = After(length, Hide);
    }

    protected override void Init()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        Hide();
        pressEffect.Wire(subscribeButton, OnSubscribe);
    }

    protected override void OnFirstFrame() => Transform.SiblingIndex = int.MaxValue;

    void Hide() => selfRect.Object.Active = false;
}
