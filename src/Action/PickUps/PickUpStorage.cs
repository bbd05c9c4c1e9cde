namespace Vrex;

/// <summary>Hands out the records of bonuses by name.</summary>
public interface IPickUpStorage : IStatic
{
    IPickUpSettings? GetSettings(string name);
}

/// <summary>What a bonus does, and to whom.</summary>
public interface IPickUpSettings
{
    string Name { get; }
    ImpactType Type { get; }
    BuffInteractorType InteractorType { get; }
    Settings? Settings { get; }
}
