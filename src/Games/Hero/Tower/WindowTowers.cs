namespace Vrex.HERO;

/// <summary>All storeys of the tower in a strip, and below it what the chosen one gives and costs.</summary>
public class WindowTowers : WindowStrip
{
    public Transform towerPlacer = null!, towerInformerPlacer = null!;
    public ToggleGroup? towerToggleGroup;
    public string dataTowerId = "towers.main";

    readonly List<ItemTower> towers = [];
    ItemTowerInformer? towerInformer;

    public override void Reaction(Message message, object?[] parameters)
    {
        base.Reaction(message, parameters);
        if (message == Message.Annoncement && parameters is [bool isAway, ..] && pages.Contains(UI!.CurrentPage)) Show(!isAway);
        if (message == Message.ItemClick && parameters.Get<ReferenceTowerGradeHero>(0) is { } grade) UpdateInfo(grade);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        Announce(Message.PauseGame, true);
        if (towers.Count == 0 && GetData<DataTowerHero>(ReferenceType.Towers, dataTowerId) is { } tower)
            towers.AddRange(DrawItems<ItemTower>(towerPlacer, tower.Reference.grades, UIItemType.ItemTower, towerToggleGroup));
        dragger.ItemCount = towers.Count;
        ScrollTo(0);
    }

    protected override void Select(int place) => towers[place].Select();

    void UpdateInfo(ReferenceTowerGradeHero grade)
    {
        currentItem = Math.Max(0, towers.FindIndex(tile => tile.Grade == grade));
        if (towerInformer != null) towerInformer.UpdateItem(grade);
        else towerInformer = UIItemType.ItemTowerInformer.Create<ItemTowerInformer>(towerInformerPlacer, grade);
    }
}
