using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Answers paths with what the content files hold: templates, pictures, sounds, texts.
/// The game's own root comes before the common one, and each thing is read once. After a colon a path may name a
/// form of the thing, as "boat:mirrored".
/// </summary>
public static class Resources
{
    /// <summary>Files that need one another in a longer row would end the program.</summary>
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

    sealed record Loader(string[] Extensions, Func<ContentFile, object> Read, string Folder, Func<object, string, object?>? Form)
    {
        internal string Place(string path) => Fold(Folder == "" ? path : $"{Folder}/{path}");
    }

    /// <summary>Strong until the next release; after that it stays only as long as somebody uses it.</summary>
    sealed class Entry(object thing)
    {
        readonly WeakReference<object> weak = new(thing);
        object? strong = thing;

        internal object? Thing => strong ?? (weak.TryGetTarget(out var thing) ? strong = thing : null);
        internal void Release() => strong = null;
    }

    /// <summary>
    /// Says how things of type T are read, and from files with which extensions. Things that all lie in one
    /// folder are asked for without it. What has forms also says how each is made, by its name.
    /// </summary>
    public static void Register<T>(string[] extensions, Func<ContentFile, T> read, string folder = "", Func<T, string, T?>? form = null) where T : class =>
        loaders[typeof(T)] = new(extensions, read, folder, form == null ? null : (thing, name) => form((T)thing, name));

    public static bool CanLoad(Type type) => LoaderOf(type) != null;

    /// <summary>For whoever looks for a missing file.</summary>
    internal static string ExtensionsOf(Type type) => string.Join(", ", LoaderOf(type)!.Extensions);

    /// <summary>Mounts a root behind those already there: what they have too, they answer.</summary>
    public static void Mount(IContentRoot root)
    {
        roots.Add(root);
        files = null;
    }

    public static void Unmount(IContentRoot root)
    {
        roots.Remove(root);
        files = null;
    }

    public static T? Load<T>(string path) where T : class => (T?)Load(typeof(T), path);

    /// <summary>The thing at that path, or nothing when no file holds one. A broken file is nothing too, and is reported once.</summary>
    public static object? Load(Type type, string path)
    {
        var loader = LoaderOf(type) ?? throw new ArgumentException($"Nobody reads {type.Name} from files.");
        return Load(type, loader, loader.Place(path));
    }

    /// <summary>Everything of that type in the folder and below it, in order of path.</summary>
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

    /// <summary>The paths of all files in the folder and below it, without reading any.</summary>
    public static IEnumerable<string> PathsIn(string folder) =>
        Files.Values.Where(file => file.File.StartsWith(folder + "/", StringComparison.Ordinal)).Select(file => file.Path).Distinct();

    internal static ContentFile? FileOf<T>(string path) => LoaderOf(typeof(T)) is { } loader ? Find(loader, loader.Place(path)) : null;

    /// <summary>The file of that name in each root that has one, the first root's first.</summary>
    internal static IEnumerable<ContentFile> AllFilesAt(string file) => roots.Where(root => root.Files.Contains(file)).Select(root => new ContentFile(root, file));

    /// <summary>Lets go of everything that nobody uses any more.</summary>
    public static void ReleaseUnused()
    {
        foreach (var entry in entries.Values) entry.Release();
    }

    /// <summary>A type that is read from files registers itself when it is first touched.</summary>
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
            Log.Error(error is ContentException ? error.Message : $"{file}: {error.Message}");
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

    /// <summary>Every file by its path with extension; the first root that has it wins.</summary>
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

    static string Fold(string path)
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
