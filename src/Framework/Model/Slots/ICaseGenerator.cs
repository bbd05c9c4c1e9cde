namespace Vrex;

/// <summary>Drops boxes on the merge board.</summary>
public interface ICaseGenerator : IStatic
{
    /// <param name="unitType">0 for a usual box, which only an empty queue takes; 1 for a golden one.</param>
    void AddToQueue(int unitType);

    /// <summary>Drops a usual box at once, if there is room.</summary>
    void Generate();
}
