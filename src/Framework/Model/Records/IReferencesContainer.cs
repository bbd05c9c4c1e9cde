namespace Vrex;

/// <summary>Holds the configuration of the running game.</summary>
public interface IReferencesContainer : IStatic
{
    T? GetRefs<T>(ReferenceType type) where T : ReferenceCollection;
}
