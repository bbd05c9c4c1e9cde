namespace Engine;

/// <summary>All that exists now: the objects at the top, and everything below them.</summary>
public static class Scene
{
    static readonly List<SceneObject> tops = [];
    static readonly List<SceneObject> goingObjects = [];
    static readonly List<Component> goingComponents = [];
    static string? next;

    /// <summary>A new scene stands; its objects have been created and wait for their first frame.</summary>
    public static event Action? Loaded;

    /// <summary>The path of the scene that was loaded last.</summary>
    public static string Name { get; private set; } = "";

    public static IReadOnlyList<SceneObject> Roots => tops;

    /// <summary>Whether the next frame is the scene's first. Its picture would be half built: what waits for the end of that frame would be missing.</summary>
    internal static bool IsNew { get; private set; }

    /// <summary>Changes to another scene at the end of the frame. Only objects that survive scenes stay.</summary>
    public static void Load(string path) => next = path;

    /// <summary>By path from a top object, or, for a single name, anywhere in the scene.</summary>
    public static SceneObject? Find(string path, bool evenInactive = false)
    {
        var found = path.Contains('/') ? FindByPath(path) : FindByName(path, evenInactive);
        return found != null && (evenInactive || found.ActiveInScene) ? found : null;
    }

    public static T? FindComponent<T>(bool evenInactive = false) where T : class
    {
        foreach (var top in tops)
            if (top.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    public static List<T> FindComponents<T>(bool evenInactive = false) where T : class =>
        [.. tops.SelectMany(top => top.GetAllBelow<T>(evenInactive))];

    /// <summary>All that are on and carry the tag, parents before children.</summary>
    public static List<SceneObject> FindAllTagged(string tag) => [.. Tagged(tops, tag)];

    static IEnumerable<SceneObject> Tagged(IEnumerable<SceneObject> among, string tag)
    {
        foreach (var at in among.Where(at => at.ActiveInScene))
        {
            if (at.Tag == tag) yield return at;
            foreach (var found in Tagged(at.Transform.Children.Select(child => child.Object), tag)) yield return found;
        }
    }

    static SceneObject? FindByPath(string path)
    {
        var slash = path.IndexOf('/');
        foreach (var top in tops)
            if (top.Name == path[..slash] && top.Find(path[(slash + 1)..]) is { } found) return found;
        return null;
    }

    static SceneObject? FindByName(string name, bool evenInactive)
    {
        foreach (var top in tops)
        {
            if (!evenInactive && !top.ActiveInScene) continue;
            if (top.Name == name) return top;
            if (top.FindByName(name, evenInactive) is { } found) return found;
        }
        return null;
    }

    internal static void AddRoot(SceneObject top)
    {
        top.InScene = true;
        if (!tops.Contains(top)) tops.Add(top);
    }

    internal static void RemoveRoot(SceneObject top)
    {
        top.InScene = false;
        tops.Remove(top);
    }

    internal static void DestroyAtFrameEnd(SceneObject sceneObject)
    {
        if (sceneObject.IsBeingDestroyed) return;
        sceneObject.IsBeingDestroyed = true;
        goingObjects.Add(sceneObject);
    }

    internal static void DestroyAtFrameEnd(Component component) => goingComponents.Add(component);

    /// <summary>The last step of a frame: what was destroyed goes, and the next scene comes.</summary>
    internal static void EndFrame()
    {
        RemoveGoing();
        IsNew = next != null;
        if (next == null) return;
        var path = next;
        next = null;
        Open(path);
    }

    /// <summary>Steps that run while things go may destroy more, so both lists can grow meanwhile.</summary>
    static void RemoveGoing()
    {
        for (var i = 0; i < goingComponents.Count; i++)
        {
            goingComponents[i].DestroyNow();
            goingComponents[i].Object.Detach(goingComponents[i]);
        }
        goingComponents.Clear();
        for (var i = 0; i < goingObjects.Count; i++)
        {
            var going = goingObjects[i];
            going.DestroyNow();
            going.Transform.RemoveFromScene();
        }
        goingObjects.Clear();
    }

    static void Open(string path)
    {
        foreach (var top in tops.Where(top => !top.SurvivesScenes).ToArray()) DestroyAtFrameEnd(top);
        RemoveGoing();
        Name = path;
        if (Resources.Load<Template>(path) is { } scene) scene.CreateChildren();
        else Log.Error($"There is no scene \"{path}\".");
        Loaded?.Invoke();
    }

    internal static void Reset()
    {
        foreach (var top in tops.ToArray()) DestroyAtFrameEnd(top);
        RemoveGoing();
        tops.Clear();
        next = null;
        IsNew = false;
        Name = "";
        Loaded = null;
    }
}
