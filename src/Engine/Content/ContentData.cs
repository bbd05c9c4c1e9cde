using System.Text.Json;

namespace Engine;

/// <summary>A configuration file as it stands, for lists and records that other files name by its path.</summary>
public sealed class ContentData
{
    static ContentData() => Resources.Register([".json"], file => new ContentData(file));

    ContentData(ContentFile file) => (Json, Place) = (ContentReader.Parse(file), new(file.ToString()));

    internal JsonElement Json { get; }
    internal Place Place { get; }

    /// <summary>The whole file as one list or record.</summary>
    public T Read<T>() where T : class =>
        (T)ContentReader.Read(Json, typeof(T), Place, (_, type, place) => throw new ContentException(place, $"a {type.Name} can't be named here."))!;
}
