namespace Vrex.UI.RESQUE;

/// <summary>Button that offers a subscription. The message <see cref="Message.Subscribe"/> says for how many seconds it stays.</summary>
public class PanelSubscribe : UIBase, ISubscriber
{
    /// <summary>Part of the panel that is shown and hidden.</summary>
    public Transform selfRect = null!;

    public Button subscribeButton = null!;

    /// <summary>Seconds for which the button stays, as set by the last message.</summary>
    public int length = 5;

    Routine? hiding;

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
