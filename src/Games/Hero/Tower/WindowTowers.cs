/*
 * Shows the tower's storeys as tiles that are drawn on the first showing and reused afterwards.
 * Each showing also sends the pause message, listens for changes of the tower and scrolls back to
 * the first tile. A click arrives in Reaction as a message carrying a grade, which sets the
 * current index and fills the details panel; that panel is created on the first click and then
 * updated.
 */
namespace Vrex.HERO;

/// <summary>Window with all storeys of the tower in a row, and details of the selected one below.</summary>
public class WindowTowers : WindowCarousel
{
    public Transform towerPlacer = null!, towerInformerPlacer = null!;
    public ToggleGroup? towerToggleGroup;
    public LayoutItem? towerPlaceLayoutElement;
    public string dataTowerId = "towers.main";

    /// <summary>Explains how the tower grows. Hidden once all storeys are built.</summary>
    public SceneObject? growthHint;

    readonly List<ItemTower> towers = [];
    ItemTowerInformer? towerInformer;

    protected override LayoutItem? PlaceLayoutElement => towerPlaceLayoutElement;

    DataTowerHero? Tower => GetData<DataTowerHero>(ReferenceType.Towers, dataTowerId);
    ReferenceTowerGradesHero? Grades => Tower?.Reference.grades;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        // True hides the window and false shows it again, but only while the current page is one
        // of its own.
        if (message == Message.Annoncement && parameters is [bool isAway, ..] && pages.Contains(UI!.CurrentPage)) Show(!isAway);
        if (message == Message.ItemClick && parameters.Get<ReferenceTowerGradeHero>(0) is { } grade) UpdateInfo(grade);
    }

    /// <summary>Sorts the tiles and the configured storeys. The tower relies on the latter being in order.</summary>
    public void UpdateItemsOrders()
    {
        Grades?.items.Sort((one, other) => one.Order.CompareTo(other.Order));
        towers.Sort((one, other) => one.Grade!.Order.CompareTo(other.Grade!.Order));
        // Each tile in turn moves to the end, so the siblings finish in the sorted order.
        foreach (var tile in towers) tile.Transform.SiblingIndex = int.MaxValue;
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        SendToUI(Message.PauseGame, true);
        Tower?.OnChangedItem += UpdateHint;
        UpdateHint();
        // Drawing only into an empty list keeps a later showing from adding the same tiles twice.
        if (towers.Count == 0 && Grades is { } grades) towers.AddRange(DrawItems<ItemTower>(towerPlacer, grades, UIItemType.ItemTower, towerToggleGroup));
        UpdateItemsOrders();
        dragger.ItemCount = towers.Count;
        ScrollTo(0);
    }

    protected override void Unsubscribe() => Tower?.OnChangedItem -= UpdateHint;

    protected override void Select(int place) => towers[place].Select();

    void UpdateHint() => growthHint?.Active = Tower is { Max: false };

    void UpdateInfo(ReferenceTowerGradeHero grade)
    {
        // FindIndex gives -1 for a grade without a tile, which becomes 0, the first tile.
        currentItem = Math.Max(0, towers.FindIndex(tile => tile.Grade == grade));
        if (towerInformer != null) towerInformer.UpdateItem(grade);
        else towerInformer = UIItemType.ItemTowerInformer.Create<ItemTowerInformer>(towerInformerPlacer, grade);
    }
}
