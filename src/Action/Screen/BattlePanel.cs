namespace Vrex.UI;

/// <summary>Base of the panels on the battle screen. A panel shows what one service tells it, and also listens while it is hidden.</summary>
public abstract class BattlePanel : UIBase, ISubscriber
{
    /// <summary>The service whose messages the panel shows.</summary>
    protected virtual StaticType Sender => StaticType.UI;

    public abstract void Reaction(Message message, object?[] parameters);

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(Sender, this);
}
