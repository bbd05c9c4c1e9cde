namespace Vrex;

/// <summary>Controls one unit in play.</summary>
public interface IUnitController : ISender, ISubscriber
{
    Transform Transform { get; }
    string Name { get; }
}

/// <summary>Marks a player of a match.</summary>
public interface IPlayer;
