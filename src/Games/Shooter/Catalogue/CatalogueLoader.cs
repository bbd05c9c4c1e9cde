namespace Vrex;

/// <summary>Loads the catalogue's entries and their pictures.</summary>
public static class CatalogueLoader
{
    /// <summary>Folder with the pictures of the shop's articles.</summary>
    public const string ShopPictures = "Textures/ShopItems/";

    /// <summary>Folder with the pictures of the soldiers.</summary>
    public const string UnitPictures = "Textures/Units/";

    /// <summary>Folder with the pictures of the maps.</summary>
    public const string MapPictures = "Textures/UI/Maps/";

    /// <summary>Loads one entry from each file of a folder and its subfolders, ordered by path.</summary>
    public static List<T> LoadAll<T>(string folder) where T : class => Resources.LoadAll<ContentData>(folder).ConvertAll(file => file.Read<T>());

    /// <summary>Returns a loader for entries that are named after their files.</summary>
    public static Func<ContentFile, T> ReadNamed<T>(Action<T, string> giveName) where T : class, new() => file =>
    {
        var entry = ContentData.ReadRecord<T>(file);
        giveName(entry, Path.GetFileName(file.Path));
        return entry;
    };

    /// <summary>
    /// Loads an entry's picture. A plain name is looked up in the folder; a name with a slash is a full path. Returns null for
    /// an empty name.
    /// </summary>
    public static Picture? LoadPicture(string folder, string name) =>
        name == "" ? null : Resources.Load<Picture>(name.Contains('/') ? name : folder + name);
}
