namespace Vrex.HERO;

/// <summary>The tower in the menu. Shows the storeys built so far, and around it all owned heroes except the selected one.</summary>
public class Tower : DescribedBehaviour, ITowerHero, ISubscriber
{
    const string FigureTemplate = "Prefabs/Units/units.fake";
    const float RiseTime = 1;
    const long Buzz = 400;

    /// <summary>Distance by which a new storey rises into place.</summary>
    static readonly Vector3 move = new(0, 4, -0.2f);

    public ReferenceGetter tower = new(ReferenceType.Towers, "towers.main");
    public ReferenceGetter skins = new(ReferenceType.Units, "");
    public Spawn[] spawnPoints = [];
    public SoundGetter? improveTowerSound;

    readonly Dictionary<DataUnitHero, UnitFakeHero> spawnedSkins = [];
    DataTowerHero? record;
    DataUnitsHero? heroes;

    /// <summary>The storeys from the ground up.</summary>
    public TowerLevel[] TowerBlocks { get; set; } = [];

    public Transform? MenuPoint { get; set; }

    public override string Description { get => $"{"[Tower] ".Color("green")}{Object.Name}"; set { } }

    /// <summary>Updates the tower after each restart, and builds the next storey on <see cref="Message.TowerBuild"/>.</summary>
    public void Reaction(Message message, object?[] parameters)
    {
        if (message is Message.RespawnRequest or Message.Reload or Message.ProfileLoaded) UpdateTowerData();
        if (message == Message.TowerBuild) record?.Upgrade(Payer!);
    }

    public void UpdateTowerData()
    {
        if (tower.GetData<DataTowerHero>() is not { } saved) return;
        Follow(saved, skins.GetDatas<DataUnitsHero>());
        InstantlySetHeightAccordingToLevel(saved.Level);
        UpdateSkins();
    }

    public void InstantlySetHeightAccordingToLevel(long level)
    {
        for (var i = 0; i < TowerBlocks.Length; i++) TowerBlocks[i].Object.Active = i < level;
    }

    public void SetTowerLevel(long level) => InstantlySetHeightAccordingToLevel(level);

    /// <summary>Shows a storey rising into place.</summary>
    /// <param name="level">Number of the storey, from 1.</param>
    public void ImproveVisually(long level)
    {
        if (level > 0 && level <= TowerBlocks.Length) StartRoutine(BlockMover(TowerBlocks[level - 1].Transform));
    }

    /// <summary>Adds and removes heroes around the tower. Those already there keep their places.</summary>
    public void UpdateSkins()
    {
        foreach (var hero in heroes?.All.Where(hero => hero.Bought) ?? [])
            if (!hero.Current) PlaceFigure(hero);
            else if (spawnedSkins.Remove(hero, out var figure)) figure.Object.Destroy();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
        UpdateTowerData();
    }

    void Follow(DataTowerHero? nextRecord, DataUnitsHero? nextHeroes)
    {
        record?.OnChangedItem -= RaiseNewBlocks;
        heroes?.OnChangedCollection -= UpdateSkins;
        (record, heroes) = (nextRecord, nextHeroes);
        record?.OnChangedItem += RaiseNewBlocks;
        heroes?.OnChangedCollection += UpdateSkins;
    }

    /// <summary>Shows all storeys that were built since the last update, however they were paid for.</summary>
    void RaiseNewBlocks()
    {
        for (var i = 0; i < Math.Min(record!.Level, TowerBlocks.Length); i++)
            if (!TowerBlocks[i].Object.Active) ImproveVisually(i + 1);
    }

    IEnumerator<Wait> BlockMover(Transform block)
    {
        var place = block.LocalPosition;
        block.Object.Active = true;
        improveTowerSound?.Play(Transform, Transform.Position);
        VibrationSystem?.Vibrate(Buzz);
        for (var passed = 0f; passed < RiseTime; passed += Clock.Delta)
        {
            block.LocalPosition = place - move * (1 - passed / RiseTime);
            yield return Wait.NextFrame;
        }
        block.LocalPosition = place;
    }

    void PlaceFigure(DataUnitHero hero)
    {
        var free = spawnPoints.Where(point => point.Object.ActiveInScene).Except(spawnedSkins.Values.Select(figure => figure.Spawn));
        if (spawnedSkins.ContainsKey(hero) || free.RandomElement() is not { } point) return;
        spawnedSkins[hero] = Resources.Load<Template>(FigureTemplate)!.Create(point.Transform.Parent).Get<UnitFakeHero>()!;
        spawnedSkins[hero].Init(hero, point);
    }
}

/// <summary>The tower as the menu sees it.</summary>
public interface ITowerHero
{
    TowerLevel[] TowerBlocks { get; }

    /// <summary>Point above which the menu shows the progress bar.</summary>
    Transform? MenuPoint { get; }
}

/// <summary>One storey of the tower. Shows its weapon, and the roof if no storey is above it.</summary>
public class TowerLevel : MonoBehaviourBase
{
    public ReferenceGetter tower = new(ReferenceType.Towers, "towers.main");

    /// <summary>Index of the storey, from 0.</summary>
    public int level;

    /// <summary>Sprites that show the storey's weapon. If empty, all sprites below this object do.</summary>
    public Sprite[] renderers = [];

    /// <summary>The roof, and the storey above this one. The roof is hidden while that storey is visible.</summary>
    public SceneObject? top, nextGrade;

    protected override void OnFirstFrame()
    {
        if (tower.GetData<DataTowerHero>()?.Reference.grades.items.ElementAtOrDefault(level)?.Weapon is not { } weapon) return;
        if (renderers.Length == 0) renderers = [.. Object.GetAllBelow<Sprite>()];
        foreach (var emblem in renderers) emblem.Picture = Resources.Load<Picture>(weapon.Icon);
    }

    protected override void OnFrame() => top?.Active = nextGrade is not { Active: true };
}
