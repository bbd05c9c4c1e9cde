namespace Vrex.UI;

/// <summary>The player's level in this battle, and a star for each frag that the next one takes.</summary>
public class WindowBattleRankSystem : Window
{
    public Transform grid = null!;
    public Label level = null!;

    readonly List<IItemFrag> items = [];

    public void SetFrags(int reached, int frags)
    {
        level.SetText(() => $"{"iLevel".Translate()} {reached}");
        items.ReplaceItems(Enumerable.Range(0, Math.Max(0, frags)).Select(_ => UIItemType.ItemFrag.Create<IItemFrag>(grid)));
    }

    public void SetFrag(int index)
    {
        if (index >= items.Count) Log.Error($"{Object.Name} to more frags! {items.Count}/{index}", this);
        else if (index >= 0) items[index].On(true);
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.FragUp) SetFrag(parameters.Int() - 1);
        if (message == Message.RankUp) SetFrags(parameters.Int(), parameters.Get<int>(1));
    }

    protected override void Initialize()
    {
        base.Initialize();
        SetFrags(0, (StaticContainer.Get(StaticType.BattleRankSystem) as IBattleRankSystem)?.GetData() ?? 0);
    }
}

/// <summary>The place of one frag.</summary>
public interface IItemFrag : IUIItem
{
    void On(bool value);
}

/// <summary>A star that lights up.</summary>
public class ItemFrag : UIBase, IItemFrag
{
    public Toggle toggle = null!;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemFrag;

    public void Initialize(params object?[] parameters) { }

    public void On(bool value) => toggle.Checked = value;

    public void DestroySelf() => Object.Destroy();
}
