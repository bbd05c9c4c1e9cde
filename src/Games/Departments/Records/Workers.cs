namespace Vrex;

/// <summary>Configuration of a worker.</summary>
public class ReferenceWorker : Reference;

/// <summary>Saved data of a worker.</summary>
public class DataWorker : Data
{
    public DataWorker(string id, IReference reference) : base(id, reference) { }

    public DataWorker(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}
