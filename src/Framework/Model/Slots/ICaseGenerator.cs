namespace Vrex;

/// <summary>Service that drops boxes on the merge board.</summary>
public interface ICaseGenerator : IStatic
{
    /// <summary>Adds a box to the queue of boxes to drop.</summary>
    /// <param name="unitType">0 for a usual box, which is ignored while golden boxes are waiting; 1 for a golden box.</param>
    void AddToQueue(int unitType);

    /// <summary>Drops a usual box at once if there is room on the board.</summary>
    void Generate();
}
