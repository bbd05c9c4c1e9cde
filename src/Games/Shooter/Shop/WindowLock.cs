namespace Vrex.UI;

/// <summary>Shows the price for unlocking a soldier when the player chooses a locked one.</summary>
public class WindowLock : Window
{
    public Label? label;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.EntityUpdated || parameters.Get<IResearchEntity>(0) is not { State: ItemShopState.Locked } unit) return;
        Show(true);
        label?.SetText(() => "iUnlock".Translate($"i{ValutaName.Point}".Translate(), unit.Cost?.GetCost(ValutaName.Point)));
    }
}
