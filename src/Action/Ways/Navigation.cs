namespace Vrex;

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
