namespace Vrex;

/// <summary>Keeps the dictionary forms of the player's data as JSON files.</summary>
public interface IFiles : IStatic
{
    void PutIntoFile(ReferenceType referenceType, Dictionary<string, object?> data);
    void PutIntoFile(FileType file, Dictionary<string, object?> data);
    bool Exists(ReferenceType referenceType);
    bool Exists(FileType file);
    Dictionary<string, object?>? GetFromFile(ReferenceType file);
    Dictionary<string, object?>? GetFromFile(FileType file);
    Dictionary<string, object?>? FromJSON(string json);
    string ToJSON(Dictionary<string, object?> dictionary);
}
