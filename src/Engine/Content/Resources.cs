using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Loads templates, pictures, sounds, texts and other resources from content files, by
/// their paths, and caches them. The game's own files come before the shared ones. A
/// path can name a variant of a resource after a colon, as in "boat:mirrored".
/// </summary>
public static class Resources
{
    /// <summary>Largest number of files that can load one another in a chain. A longer chain would overflow the stack.</summary>
    const int DeepestNeed = 50;

    static readonly List<IContentRoot> roots = [];
    static readonly Dictionary<Type, Loader> loaders = [];
    static readonly Dictionary<(Type, string), Entry> entries = [];
    static readonly HashSet<ContentFile> broken = [];
    static readonly HashSet<ContentFile> reading = [];
    static Dictionary<string, ContentFile>? files;

    static Resources()
    {
        Register([".json"], Template.Read);
        Register([".txt"], file => file.ReadText());
    }

    /// <summary>How resources of one type are read: file extensions, read method, folder, and the method that makes variants.</summary>
    sealed record Loader(string[] Extensions, Func<ContentFile, object> Read, string Folder, Func<object, string, object?>? Form)
    {
        /// <summary>Returns the full path of a resource, without extension.</summary>
        internal string Place(string path) => NormalizePath(Folder == "" ? path : $"{Folder}/{path}");
    }

    /// <summary>A cached resource. After <see cref="ReleaseUnused"/>, it is only kept while something else refers to it.</summary>
    sealed class Entry(object thing)
    {
        readonly WeakReference<object> weak = new(thing);
        object? strong = thing;

        /// <summary>The cached resource, or null if it was released and nothing else refers to it.</summary>
        internal object? Thing => strong ?? (weak.TryGetTarget(out var thing) ? strong = thing : null);

        internal void Release() => strong = null;
    }

    /// <summary>Registers how resources of type T are read.</summary>
    /// <param name="extensions">File extensions with their dots, in order of preference.</param>
    /// <param name="read">Reads a resource from its file.</param>
    /// <param name="folder">Folder that contains all resources of the type. Their paths are given without it.</param>
    /// <param name="form">Makes a variant of a resource by its name after the colon, or returns null if there is none.</param>
    public static void Register<T>(string[] extensions, Func<ContentFile, T> read, string folder = "", Func<T, string, T?>? form = null) where T : class =>
        loaders[typeof(T)] = new(extensions, read, folder, form == null ? null : (thing, name) => form((T)thing, name));

    /// <summary>Whether resources of this type can be read from files.</summary>
    public static bool CanLoad(Type type) => LoaderOf(type) != null;

    /// <summary>Returns the file extensions of a resource type, for messages about missing files.</summary>
    internal static string ExtensionsOf(Type type) => string.Join(", ", LoaderOf(type)!.Extensions);

    /// <summary>Adds a content folder or package. If several have the same file, the one added first wins.</summary>
    public static void Mount(IContentRoot root)
    {
        roots.Add(root);
        files = null;
    }

    /// <summary>Removes a content folder or package. Resources that were loaded from it stay in the cache.</summary>
    public static void Unmount(IContentRoot root)
    {
        roots.Remove(root);
        files = null;
    }

    /// <summary>Returns the resource of type T with this path, or null if there is none or its file is broken.</summary>
    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <summary>Returns the resource with this path, or null if there is none or its file is broken. A broken file is logged once.</summary>
    public static object? Load(Type type, string path)
    {
        var loader = LoaderOf(type) ?? throw new ArgumentException($"Nobody reads {type.Name} from files.");
        return Load(type, loader, loader.Place(path));
    }

    /// <summary>Returns all resources of type T in a folder and its subfolders, sorted by path.</summary>
    public static List<T> LoadAll<T>(string folder) where T : class
    {
        var loader = LoaderOf(typeof(T))!;
        folder = loader.Place(folder) + "/";
        return [.. Files.Values
            .Where(file => file.File.StartsWith(folder, StringComparison.Ordinal) && loader.Extensions.Contains(file.Extension))
            .OrderBy(file => file.Path, StringComparer.Ordinal)
            .Select(file => Load(typeof(T), loader, file.Path))
            .OfType<T>()];
    }

    /// <summary>Returns the paths of all files in a folder and its subfolders, without extensions. No file is read.</summary>
    public static IEnumerable<string> PathsIn(string folder) =>
        Files.Values.Where(file => file.File.StartsWith(folder + "/", StringComparison.Ordinal)).Select(file => file.Path).Distinct();

    /// <summary>Returns the file that contains the resource with this path, or null.</summary>
    internal static ContentFile? FileOf<T>(string path) => LoaderOf(typeof(T)) is { } loader ? Find(loader, loader.Place(path)) : null;

    /// <summary>Whether a resource has a file that could not be read.</summary>
    internal static bool IsBroken(Type type, string path) =>
        LoaderOf(type) is { } loader && Find(loader, loader.Place(path.Split(':')[0])) is { } file && broken.Contains(file);

    /// <summary>Whether a JSON file could not be read since the start. Much of what goes wrong later is then only a consequence.</summary>
    public static bool HasBrokenJson => broken.Any(file => file.Extension == ".json");

    /// <summary>Returns the file with this name from every content folder and package that has one, in order of precedence.</summary>
    internal static IEnumerable<ContentFile> AllFilesAt(string file) => roots.Where(root => root.Files.Contains(file)).Select(root => new ContentFile(root, file));

    /// <summary>Clears the cache, except for resources that are still in use.</summary>
    public static void ReleaseUnused()
    {
        foreach (var entry in entries.Values) entry.Release();
    }

    /// <summary>Returns the loader of a type, or null. A resource type registers its loader in its static constructor, which is run here if needed.</summary>
    static Loader? LoaderOf(Type type)
    {
        if (loaders.TryGetValue(type, out var loader)) return loader;
        if (!type.IsGenericTypeDefinition) RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        return loaders.GetValueOrDefault(type);
    }

    static object? Load(Type type, Loader loader, string path)
    {
        if (entries.TryGetValue((type, path), out var known) && known.Thing is { } thing) return thing;
        if (loader.Form is { } form && path.LastIndexOf(':') is >= 0 and var colon)
            return Load(type, loader, path[..colon]) is { } whole ? form(whole, path[(colon + 1)..]) : null;
        if (Find(loader, path) is not { } file) return null;
        if (broken.Contains(file)) return null;
        if (Read(loader, file) is not { } read) return null;
        entries[(type, path)] = new(read);
        return read;
    }

    static object? Read(Loader loader, ContentFile file)
    {
        try
        {
            if (!reading.Add(file)) throw new InvalidOperationException("this file needs itself.");
            if (reading.Count > DeepestNeed) throw new InvalidOperationException($"more than {DeepestNeed} files need one another in a row.");
            return loader.Read(file);
        }
        catch (Exception error)
        {
            broken.Add(file);
            ContentReader.Report(error as ContentException ?? new(new(file.ToString()), error.Message));
            return null;
        }
        finally { reading.Remove(file); }
    }

    static ContentFile? Find(Loader loader, string path)
    {
        foreach (var extension in loader.Extensions)
            if (Files.TryGetValue(path + extension, out var file)) return file;
        return null;
    }

    /// <summary>All content files by their paths with extension. If several folders have the same file, the one added first wins.</summary>
    static Dictionary<string, ContentFile> Files
    {
        get
        {
            if (files != null) return files;
            files = [];
            foreach (var root in roots)
                foreach (var file in root.Files) files.TryAdd(file, new(root, file));
            return files;
        }
    }

    /// <summary>Removes double slashes, and slashes at both ends.</summary>
    static string NormalizePath(string path)
    {
        while (path.Contains("//")) path = path.Replace("//", "/");
        return path.Trim('/');
    }

    internal static void Reset()
    {
        roots.Clear();
        entries.Clear();
        broken.Clear();
        files = null;
    }
}
