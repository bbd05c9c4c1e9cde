namespace Vrex;

/// <summary>Keeps the dictionary forms of the player's data as JSON files. What writes tells whether the data is safe on the disk.</summary>
public interface IFiles : IStatic
{
    /// <summary>
    /// Writes all these collections in one step: whatever happens meanwhile, the next start finds all of them as they
    /// were or all as they were to become. A kind without a file is logged and left out.
    /// </summary>
    bool PutIntoFiles(IReadOnlyDictionary<ReferenceType, Dictionary<string, object?>> collections);

    bool PutIntoFile(ReferenceType referenceType, Dictionary<string, object?> data);
    bool PutIntoFile(FileType file, Dictionary<string, object?> data);
    bool Exists(ReferenceType referenceType);
    bool Exists(FileType file);
    Dictionary<string, object?>? GetFromFile(ReferenceType file);
    Dictionary<string, object?>? GetFromFile(FileType file);
    Dictionary<string, object?>? FromJSON(string json);
    string ToJSON(Dictionary<string, object?> dictionary);
}
