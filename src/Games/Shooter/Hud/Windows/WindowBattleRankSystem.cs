namespace Vrex.UI;

/// <summary>Shows the player's level in this battle, and a star for each frag needed for the next level.</summary>
public class WindowBattleRankSystem : Window
{
    /// <summary>Parent of the stars.</summary>
    public Transform grid = null!;

    public Label level = null!;

    readonly List<IItemFrag> items = [];

    /// <summary>Shows a new level, with an unlit star for each frag that the next level needs.</summary>
    public void SetFrags(int reached, int frags)
    {
        level.SetText(() => $"{"iLevel".Translate()} {reached}");
        items.ReplaceItems(Enumerable.Range(0, Math.Max(0, frags)).Select(_ => UIItemType.ItemFrag.Create<IItemFrag>(grid)));
    }

    /// <summary>Lights the star with this index.</summary>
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

/// <summary>Star for one frag.</summary>
public interface IItemFrag : IUIItem
{
    /// <summary>Lights or unlights the star.</summary>
    void On(bool value);
}

/// <summary>Star that lights up when the player scores a frag.</summary>
public class ItemFrag : UIBase, IItemFrag
{
    public Toggle toggle = null!;

    public int ID { get; set; }
    public UIItemType ItemType => UIItemType.ItemFrag;

    public void Initialize(params object?[] parameters) { }

    public void On(bool value) => toggle.Checked = value;

    public void DestroySelf() => Object.Destroy();
}
