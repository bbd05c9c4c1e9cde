namespace Vrex;

/// <summary>Reads the entries of the catalogue, and their pictures, from the content.</summary>
public static class CatalogueLoader
{
    public const string ShopPictures = "Textures/ShopItems/", UnitPictures = "Textures/Units/", MapPictures = "Textures/UI/Maps/";

    /// <summary>One for each file of the folder, in the order of their names.</summary>
    public static List<T> LoadAll<T>(string folder) where T : class => Resources.LoadAll<ContentData>(folder).ConvertAll(file => file.Read<T>());

    /// <summary>The loader of entries that bear the names of their files.</summary>
    public static Func<ContentFile, T> ReadNamed<T>(Action<T, string> giveName) where T : class, new() => file =>
    {
        var entry = ContentData.ReadRecord<T>(file);
        giveName(entry, Path.GetFileName(file.Path));
        return entry;
    };

    /// <summary>A plain name means a picture in the folder; a shot of a model is named by its whole path.</summary>
    public static Picture? LoadPicture(string folder, string name) =>
        name == "" ? null : Resources.Load<Picture>(name.Contains('/') ? name : folder + name);
}
