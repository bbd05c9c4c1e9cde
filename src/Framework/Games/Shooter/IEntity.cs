namespace Vrex;

/// <summary>An entry of a catalogue.</summary>
public interface IEntity
{
    /// <summary>Unique within its catalogue.</summary>
    int ID { get; }
    string Name { get; }
    string Description { get; }
    string Icon { get; }
    UIItemType ItemType { get; }
}
