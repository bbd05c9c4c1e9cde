namespace Vrex.UI.RESQUE;

/// <summary>A button that asks for a subscription. Whoever shows it says with <see cref="Message.Subscribe"/> for how many seconds.</summary>
public class PanelSubscribe : UIBase, ISubscriber
{
    public Transform selfRect = null!;
    public Button subscribeButton = null!;

    /// <summary>The seconds that it was last told to stay.</summary>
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
