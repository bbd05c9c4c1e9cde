namespace Vrex.UI;

/// <summary>A panel of the battle screen. Nobody calls it: it draws what it hears from one service, also while it is hidden.</summary>
public abstract class BattlePanel : UIBase, ISubscriber
{
    protected virtual StaticType Sender => StaticType.UI;

    public abstract void Reaction(Message message, object?[] parameters);

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(Sender, this);
    protected override void OnDestroyed() => ExtensionsBase.RemoveSubscriber(Sender, this);
}
