namespace Vrex;

/// <summary>Puts cover that suits the map at the markers of a level. It comes and goes with its scene.</summary>
public class Hideouts : ResourcesContainer, IHideouts
{
    public Hideout[] hideouts = [];

    /// <summary>By their numbers. Those that are missing come as markers name them.</summary>
    public List<HideoutsGroup> groups = [];

    /// <summary>For a level that is played without a scene service; otherwise those of its map.</summary>
    public List<MapTheme> themes = [];

    ILookup<HideoutSize, Hideout>? fitting;

    public override StaticType StaticType => StaticType.Hideouts;

    /// <summary>Worked out when the first marker asks: the scene service names a level's map only once all of it is there.</summary>
    ILookup<HideoutSize, Hideout> Fitting => fitting ??= FindFitting(ActionServices.SceneManager?.CurrentMap?.Themes ?? themes);

    public void AddSpawnerToGroup(IHideoutSpawner spawner)
    {
        if (spawner.Group >= 0) GroupOf(spawner).spawners.Add(spawner);
    }

    /// <summary>Groups above 0 have an allowance, which a try uses up even if no hideout has the size.</summary>
    public SceneObject? Instantiate(IHideoutSpawner spawner)
    {
        if (spawner.Group > 0 && !GroupOf(spawner).CanSpawn()) return null;
        return Fitting[spawner.RandomSize].RandomElement() is { } hideout ? InstantiateResource(hideout.ID, spawner.Position, spawner.Rotation) : null;
    }

    protected override IReadOnlyList<IResource> GetResources() => hideouts;

    protected override void OnCreated() => SaveInstance();

    ILookup<HideoutSize, Hideout> FindFitting(List<MapTheme> themes) =>
        hideouts.Where(hideout => hideout.theme == MapTheme.Common || themes.Contains(hideout.theme)).ToLookup(hideout => hideout.size);

    HideoutsGroup GroupOf(IHideoutSpawner spawner)
    {
        while (groups.Count <= spawner.Group) groups.Add(new());
        return groups[spawner.Group];
    }
}

/// <summary>A piece of cover, and where it fits.</summary>
public class Hideout : Resource
{
    public HideoutSize size;
    public MapTheme theme = MapTheme.Military;
}

/// <summary>Markers that together get no more than so many hideouts.</summary>
public class HideoutsGroup
{
    public string name = "Team";

    /// <summary>Counts those that were placed, up to its upper bound.</summary>
    public Clamper setting = new(1, 0, 3);
    public int group;
    public readonly List<IHideoutSpawner> spawners = [];

    /// <summary>Counts one more, unless the group has had all.</summary>
    public bool CanSpawn()
    {
        if (setting.Peaked) return false;
        setting.current++;
        return true;
    }
}

/// <summary>Marks a hideout.</summary>
public class HideoutMono : Component;

/// <summary>Puts cover at the markers of a level.</summary>
public interface IHideouts : IStatic
{
    void AddSpawnerToGroup(IHideoutSpawner spawner);
    SceneObject? Instantiate(IHideoutSpawner spawner);
}

public enum HideoutSize { Small = 0, Medium = 1, Big = 2 }
