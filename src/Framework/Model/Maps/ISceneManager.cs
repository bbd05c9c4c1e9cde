namespace Vrex;

/// <summary>Changes between the maps.</summary>
public interface ISceneManager : IStatic
{
    bool InBattle { get; }
}
