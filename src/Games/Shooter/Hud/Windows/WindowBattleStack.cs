namespace Vrex.UI;

/// <summary>Shows the weapons that the player carries, each with its number. The weapon in hand is highlighted.</summary>
public class WindowBattleStack : Window
{
    public Transform parent = null!;

    List<IItemStackElement>? items;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message != Message.StackWeaponTaken || !ISceneManager.IsBattleRunning) return;
        Build(StackController.NormaliseStack(parameters.Get<List<StackItem>>(0) ?? []), parameters.Int());
        Log.Info($"[WindowBattleStack] refresh elements {items?.Count}", this);
    }

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Show(true);
    }

    protected override void AfterShow(object?[] parameters)
    {
        if (items != null) base.AfterShow(parameters);
        else Build([.. (ShooterServices.Stack?.NormaliseStack() ?? []).Select(slot => new StackItem(slot.weaponId))], inHand: null);
    }

    /// <summary>Rebuilds the row. Highlights the weapon with the given id, or the first weapon if there is none.</summary>
    void Build(List<StackItem> stack, int? inHand)
    {
        (items ??= []).ReplaceItems(stack.Select((slot, place) => UIItemType.ItemStackElement.Create<IItemStackElement>(
            parent, ShooterServices.Catalogue?.GetWeaponByID(slot.weaponId), $"{place + 1}", slot.weaponCharge)));
        (items.Find(item => item.ID == inHand) ?? items.FirstOrDefault())?.On(true);
    }
}
