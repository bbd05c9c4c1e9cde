namespace Vrex;

/// <summary>Base of the navigation services.</summary>
public abstract class NavigationSystem : StaticBehaviour, INavigation
{
    const float Reach = 5;

    public override StaticType StaticType => StaticType.Navigation;

    public abstract Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai);
    public abstract int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way);

    public Vector3 GetPoint(Vector3 point) => NavigationArea.Current?.Nearest(point, Reach) ?? point;
}

/// <summary>Finds paths on the scene's <see cref="NavigationArea"/>, its navmesh. A scene without one has no paths.</summary>
public class NavigationSystemMesh : NavigationSystem
{
    const int MostCorners = 256;

    /// <summary>Areas on which each team may walk, for games that ask. The paths themselves use all areas.</summary>
    public NavigationMaskSettings[] settings = [];

    /// <summary>Navigation settings by team. If a team is listed twice, the last entry wins.</summary>
    public Dictionary<int, NavigationMaskSettings> SettingsDictionary =>
        field ??= settings.GroupBy(entry => entry.Team).ToDictionary(team => team.Key, team => team.Last());

    public override Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai)
    {
        Span<Vector3> corners = stackalloc Vector3[MostCorners];
        return NavigationArea.Current?.FindPath(origin, point, corners) is > 0 and int count ? corners[..count].ToArray() : null;
    }

    public override int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way) => NavigationArea.Current?.FindPath(origin, point, way) ?? 0;
}

/// <summary>Navigation that finds no paths, so that bots head straight for their goals.</summary>
public class NavigationSystemAStar : NavigationSystem
{
    public override Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai) => null;
    public override int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way) => -1;
}

/// <summary>Areas on which a team may walk. Each area has the name of its floor's layer.</summary>
public class NavigationMaskSettings
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";
    public int Team { get; set; }
    public string[] mask = [];

    int? bits;

    /// <summary>The areas as a bit mask.</summary>
    public int Mask => bits ??= mask.Aggregate(0, (sum, area) => sum | 1 << Layers.Named(area));
}

/// <summary>Finds paths around obstacles.</summary>
public interface INavigation : IStatic
{
    /// <summary>Returns the corners of a path, its start first; null if there is no path.</summary>
    Vector3[]? GetWay(Vector3 origin, Vector3 point, IAI ai);

    /// <summary>Writes the corners of a path into <c>way</c>, as many as fit, and returns their number. Below two there is no path.</summary>
    int GetWayNonAlloc(Vector3 origin, Vector3 point, IAI ai, Span<Vector3> way);

    /// <summary>Returns a walkable point near this one, or the point itself if there is none.</summary>
    Vector3 GetPoint(Vector3 point);
}
