namespace Vrex.UI;

/// <summary>Shows the weapons chosen in the lobby as a row of cards, while the key of the score board is held.</summary>
public class WindowSlots : Window
{
    /// <summary>Parent of the cards.</summary>
    public Transform? contentConteiner;

    readonly List<IItemShop> cards = [];

    static bool IsStackInUse => Scene.FindComponent<BattleSetup>() is not { UsesStack: false };

    public override void Reaction(Message message, object?[] parameters)
    {
        var yes = parameters.Get<bool>(0);
        if (message == Message.Result && (!yes || parameters.Get<ResultContext>(0) == ResultContext.TabPressed)) Show(yes && IsStackInUse);
        else if (message == Message.SetStackElements && yes) cards.ReplaceItems((parameters.Get<List<int>>(0) ?? []).Select(CreateCard));
    }

    public void ClearElements() => cards.ReplaceItems([]);

    protected override void OnFirstFrame()
    {
        base.OnFirstFrame();
        Event(Message.SetStackElements);
    }

    IItemShop? CreateCard(int id, int place)
    {
        if (ShooterServices.Catalogue?.GetShopEntityByID(id) is not { } article) return null;
        var card = UIItemType.ItemShopBattle.Create<IItemShop>(contentConteiner, place, article);
        card?.IsScroolItem = true;
        card?.ResetIcons();
        return card;
    }
}
