namespace Vrex;

/// <summary>Somebody who can work in the office.</summary>
public class ReferenceWorker : Reference;

/// <summary>Somebody who works in the office.</summary>
public class DataWorker : Data
{
    public DataWorker(string id, IReference reference) : base(id, reference) { }

    public DataWorker(Dictionary<string, object?>? dictionary) : base(dictionary) { }
}
