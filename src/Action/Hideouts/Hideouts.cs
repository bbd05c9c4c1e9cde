namespace Vrex;

/// <summary>Places cover that suits the map at the markers of a level. Created and destroyed with its scene.</summary>
public class Hideouts : ResourcesContainer, IHideouts
{
    /// <summary>All hideouts to choose from.</summary>
    public Hideout[] hideouts = [];

    /// <summary>Groups of markers by number. Missing ones are added when a marker names them.</summary>
    public List<HideoutsGroup> groups = [];

    /// <summary>Themes of a level that is played without a scene service. Otherwise those of the map are used.</summary>
    public List<MapTheme> themes = [];

    ILookup<HideoutSize, Hideout>? fitting;

    public override StaticType StaticType => StaticType.Hideouts;

    /// <summary>
    /// Hideouts that suit the map, by size. They are chosen when the first marker asks, since the scene service names the
    /// map only once it is fully loaded.
    /// </summary>
    ILookup<HideoutSize, Hideout> Fitting => fitting ??= FindFitting(ActionServices.SceneManager?.CurrentMap?.Themes ?? themes);

    public void AddSpawnerToGroup(IHideoutSpawner spawner)
    {
        if (spawner.Group >= 0) GroupOf(spawner).spawners.Add(spawner);
    }

    /// <summary>
    /// Places a hideout at a marker; null if there is none. Groups above 0 have a limit, and each attempt counts, even if
    /// no hideout has the right size.
    /// </summary>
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

/// <summary>Piece of cover, its size, and the theme of the maps that it suits.</summary>
public class Hideout : Resource
{
    public HideoutSize size;

    /// <summary>Theme of the maps that the hideout suits. Common suits all.</summary>
    public MapTheme theme = MapTheme.Military;
}

/// <summary>Markers that share a limit on the number of their hideouts.</summary>
public class HideoutsGroup
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "Team";

    /// <summary>Number of hideouts placed so far, and the highest number allowed.</summary>
    public Clamper setting = new(1, 0, 3);

    /// <summary>Number of the group, for whoever edits the content. The program doesn't read it.</summary>
    public int group;

    /// <summary>The markers of the group.</summary>
    public readonly List<IHideoutSpawner> spawners = [];

    /// <summary>Counts one more hideout and returns true, or returns false if the limit is reached.</summary>
    public bool CanSpawn()
    {
        if (setting.Peaked) return false;
        setting.current++;
        return true;
    }
}

/// <summary>Marks an object as a hideout.</summary>
public class HideoutMono : Component;

/// <summary>Places cover at the markers of a level.</summary>
public interface IHideouts : IStatic
{
    /// <summary>Adds a marker to its group.</summary>
    void AddSpawnerToGroup(IHideoutSpawner spawner);
    SceneObject? Instantiate(IHideoutSpawner spawner);
}

public enum HideoutSize { Small = 0, Medium = 1, Big = 2 }
