namespace Vrex;

/// <summary>What both kinds of navigation do alike.</summary>
public abstract class NavigationSystem : StaticBehaviour, INavigation
{
    const float Reach = 5;

    public override StaticType StaticType => StaticType.Navigation;

    public abstract Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai);
    public abstract int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way);

    public Vector3 GetPoint(Vector3 point) => NavigationArea.Current?.Nearest(point, Reach) ?? point;
}

/// <summary>Finds ways over the scene's <see cref="NavigationArea"/>. In a scene without one there are none.</summary>
public class NavigationSystemMesh : NavigationSystem
{
    const int MostCorners = 256;

    /// <summary>Kept for games that ask: the ways themselves lead over all areas.</summary>
    public NavigationMaskSettings[] settings = [];

    /// <summary>Of two for one team the later one counts.</summary>
    public Dictionary<int, NavigationMaskSettings> SettingsDictionary =>
        field ??= settings.GroupBy(entry => entry.Team).ToDictionary(team => team.Key, team => team.Last());

    public override Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai)
    {
        Span<Vector3> corners = stackalloc Vector3[MostCorners];
        return NavigationArea.Current?.FindPath(origin, point, corners) is > 0 and int count ? corners[..count].ToArray() : null;
    }

    public override int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way) => NavigationArea.Current?.FindPath(origin, point, way) ?? 0;
}

/// <summary>A stand-by that finds no ways, so that bots steer straight at their goals.</summary>
public class NavigationSystemAStar : NavigationSystem
{
    public override Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai) => null;
    public override int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way) => -1;
}

/// <summary>The areas on which a team may walk. An area is named as the layer of its floor.</summary>
public class NavigationMaskSettings
{
    public string name = "";
    public int Team { get; set; }
    public string[] mask = [];

    int? bits;

    public int Mask => bits ??= mask.Aggregate(0, (sum, area) => sum | 1 << Layers.Named(area));
}

/// <summary>Finds ways round obstacles.</summary>
public interface INavigation : IStatic
{
    /// <summary>The corners of a way, its start first; nothing where there is none.</summary>
    Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai);

    /// <summary>Writes as many corners as fit, and says how many. Fewer than two are no way.</summary>
    int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way);

    /// <summary>A point near it on which one can walk.</summary>
    Vector3 GetPoint(Vector3 point);
}
