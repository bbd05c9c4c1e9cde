using System.Text.Json;

namespace Engine;

/// <summary>A configuration file as it stands, for lists and records that other files name by its path.</summary>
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

    /// <summary>The whole file as one list or record.</summary>
    public T Read<T>() where T : class => (T)ContentReader.Read(Json, typeof(T), Location, FindNothing)!;

    /// <summary>A record that the program itself has written down, read as those of the content are.</summary>
    /// <exception cref="ContentException">The text holds no such record, or only a part of one.</exception>
    public static T? ReadSaved<T>(string text, string name) where T : class
    {
        var sourceLocation = new SourceLocation(name) { IsSaved = true };
        return (T?)ContentReader.Read(ContentReader.Parse(text, sourceLocation), typeof(T), sourceLocation, FindNothing);
    }

    /// <summary>The loader of a type each of whose things is a record in a file of its own.</summary>
    public static T ReadRecord<T>(ContentFile file) where T : class, new()
    {
        var record = new T();
        ContentReader.Fill(record, ContentReader.Parse(file), new(file.ToString()), FindNothing);
        return record;
    }

    static object FindNothing(string path, Type type, SourceLocation sourceLocation) => throw new ContentException(sourceLocation, $"a {type.Name} can't be named here.");
}
