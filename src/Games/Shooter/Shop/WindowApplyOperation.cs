/*
 * Holds the operation and article of a request while its question is open, then sends both back
 * with the player's decision under the same message.
 */
namespace Vrex.UI;

/// <summary>Asks the player to confirm an operation on an article, and sends the answer.</summary>
public class WindowApplyOperation : Window
{
    public Label? captionTitle, captionText;

    ItemOperationType operationType = ItemOperationType.Unlock;
    IShopEntity? entity;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        // False marks a request and true the reply sent by Answer, so a reply that arrives here
        // does not open the question again.
        if (message == Message.ItemShopOperation && !parameters.Get<bool>(0)) Ask(parameters);
        else if (message is Message.ItemShopOperationAply or Message.ItemShopOperationCancel) Answer(message == Message.ItemShopOperationAply);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        // Done at each showing, since siblings added in the meantime would come after it.
        Transform.SiblingIndex = Transform.Parent!.Children.Count - 1;
    }

    void Ask(object?[] request)
    {
        captionTitle?.Text = request.Str() ?? "";
        // Index 1 is the second string; the first is the title.
        captionText?.Text = request.Get<string>(1) ?? "";
        operationType = request.Get<ItemOperationType>(0);
        entity = request.Get<IShopEntity>(0);
        Log.Info($"[WindowApplyOperation] new request come to {entity?.Name} with operation {operationType}", this);
        Show(true);
    }

    void Answer(bool confirmed)
    {
        Event(Message.ItemShopOperation, true, entity, operationType, confirmed);
        Show(false);
    }
}
