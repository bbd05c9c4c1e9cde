namespace Vrex.UI;

/// <summary>Shows a card for each battle map. The player chooses which maps may be picked at random.</summary>
public class WindowMode : Window
{
    public Transform? mapsRoot;

    readonly List<IUIItem> items = [];

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        var maps = ShooterServices.Scenes?.GetMapsByType(MapType.Battle) ?? [];
        Log.Info($"'{Object.Name}' show: maps: '{maps.Count}'", this);
        items.ReplaceItems(maps.Select(map => UIItemType.ItemMap.Create(mapsRoot, map)));
    }
}

/// <summary>Card of a battle map, with a toggle that allows or excludes the map.</summary>
public class ItemMap : UIBase, IUIItem
{
    public Image? image;
    public Toggle toggle = null!;

    /// <summary>Map's name and location, and the player's rank, in one text.</summary>
    public Label? title;

    /// <summary>The map's name, and what is played there.</summary>
    public Label? heading, about;

    /// <summary>Id of the sound played when the player tries to exclude the last map; -1 for none.</summary>
    public int soundRefuse = -1;

    IMapEntity? mapEntity;

    public UIItemType ItemType => UIItemType.ItemMap;
    public int ID { get => mapEntity?.ID ?? -1; set { } }

    bool IsLastAvailable => ShooterServices.Scenes?.Maps.Exists(map => map != mapEntity && map is { IsBattle: true, IsAvailable: true }) != true;

    public void Initialize(params object?[] parameters)
    {
        if (parameters.Get<IMapEntity>(0) is not { } map) return;
        mapEntity = map;
        image?.Picture = map.IconSprite;
        heading?.SetText(() => map.Name.Translate());
        about?.SetText(() => map.Description.Translate());
        title?.SetText(() => $"{Line("label_CodeName", map.Name)}\n{Line("label_Location", map.Location)}\n{Line("label_Rank", RankSystem?.Current?.Name ?? "")}");
        toggle.Checked = map.IsAvailable;
        image?.Greyed = !map.IsAvailable;
    }

    public void DestroySelf() => Object.Destroy();

    protected override void Init() => toggle.Changed.Add(Allow);

    /// <summary>Allows or excludes the map. The last allowed map cannot be excluded, as no battle could start then.</summary>
    void Allow(bool allowed)
    {
        if (mapEntity == null || mapEntity.IsAvailable == allowed) return;
        if (!allowed && IsLastAvailable)
        {
            toggle.Checked = true;
            if (soundRefuse >= 0) Sounds?.Play(soundRefuse);
            return;
        }
        mapEntity.IsAvailable = allowed;
        image?.Greyed = !allowed;
    }

    static string Line(string caption, string value) => caption.Translate().ToUpperLocalized().WithValue(value.Translate());
}
