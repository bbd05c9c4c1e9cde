using System.Text.Json;

namespace Engine;

/// <summary>The contents of a JSON content file that is not a template, such as a list of records or settings.</summary>
public sealed class ContentData
{
    static ContentData() => Resources.Register([".json"], file => new ContentData(file));

    ContentData(ContentFile file)
    {
        Json = ContentReader.Parse(file);
        Location = new(file.ToString());
    }

    internal JsonElement Json { get; }
    internal SourceLocation Location { get; }

    /// <summary>Converts the whole file to type T, usually a list or record.</summary>
    public T Read<T>() where T : class => (T)ContentReader.Read(Json, typeof(T), Location, FindNothing)!;

    /// <summary>Reads a record that the program has saved, in the same format as content files.</summary>
    /// <param name="name">Name of the saved record for error messages.</param>
    /// <returns>The record, or null if the text is "null".</returns>
    /// <exception cref="ContentException">The text is no valid record of this type.</exception>
    public static T? ReadSaved<T>(string text, string name) where T : class
    {
        var sourceLocation = new SourceLocation(name) { IsSaved = true };
        return (T?)ContentReader.Read(ContentReader.Parse(text, sourceLocation), typeof(T), sourceLocation, FindNothing);
    }

    /// <summary>Reads a record from a file of its own. Types register this method as their loader.</summary>
    public static T ReadRecord<T>(ContentFile file) where T : class, new()
    {
        var record = new T();
        ContentReader.Fill(record, ContentReader.Parse(file), new(file.ToString()), FindNothing);
        return record;
    }

    static object FindNothing(string path, Type type, SourceLocation sourceLocation) => throw new ContentException(sourceLocation, $"a {type.Name} can't be named here.");
}
