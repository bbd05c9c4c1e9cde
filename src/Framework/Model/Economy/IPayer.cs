namespace Vrex;

/// <summary>Whoever pays prices and gets rewards: the profile.</summary>
public interface IPayer
{
    /// <summary>What a growing price depends on, for instance how often the thing was bought.</summary>
    long GetDependence(ReferenceType dependenceReferenceType, string dependenceReferenceId);

    T? GetDatas<T>(ReferenceType type) where T : DataCollection;
}
