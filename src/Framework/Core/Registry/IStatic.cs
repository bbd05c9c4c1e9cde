namespace Vrex;

/// <summary>A service: there is one under each <see cref="Vrex.StaticType"/>, and everyone can find it there.</summary>
public interface IStatic : ISender, ISubscriber
{
    /// <summary>Whether the service counts as absent although it is registered.</summary>
    bool IsEmpty { get; }

    StaticType StaticType { get; }

    void SaveInstance();
    void DeleteInstance();
}
