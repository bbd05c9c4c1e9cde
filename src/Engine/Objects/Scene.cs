namespace Engine;

/// <summary>The loaded scene: all root objects with everything below them.</summary>
public static class Scene
{
    static readonly List<SceneObject> roots = [];
    static readonly List<SceneObject> goingObjects = [];
    static readonly List<Component> goingComponents = [];
    static string? next;

    /// <summary>Raised after a scene was loaded. Its objects exist but have not had their first frame.</summary>
    public static event Action? Loaded;

    /// <summary>Path of the scene that was loaded last; empty if there is none.</summary>
    public static string Name { get; private set; } = "";

    /// <summary>The objects without a parent.</summary>
    public static IReadOnlyList<SceneObject> Roots => roots;

    /// <summary>Whether the next frame is the scene's first. That frame is not shown, since things that appear at its end would be missing.</summary>
    internal static bool IsNew { get; private set; }

    /// <summary>Loads another scene at the end of the frame. Objects of the current scene are destroyed unless they survive scenes.</summary>
    public static void Load(string path) => next = path;

    /// <summary>Finds an object by its path from a root object ("Panel/Amount"), or by a single name anywhere in the scene. Returns null if there is none.</summary>
    public static SceneObject? Find(string path, bool evenInactive = false)
    {
        var found = path.Contains('/') ? FindByPath(path) : FindByName(path, evenInactive);
        return found != null && (evenInactive || found.ActiveInScene) ? found : null;
    }

    /// <summary>Returns the first component of type T in the scene, or null. T can be an interface.</summary>
    public static T? FindComponent<T>(bool evenInactive = false) where T : class
    {
        foreach (var top in roots)
            if (top.GetBelow<T>(evenInactive) is { } found) return found;
        return null;
    }

    /// <summary>Returns all components of type T in the scene, parents before their children. T can be an interface.</summary>
    public static List<T> FindComponents<T>(bool evenInactive = false) where T : class =>
        [.. roots.SelectMany(top => top.GetAllBelow<T>(evenInactive))];

    /// <summary>Returns all active objects with this tag, parents before their children.</summary>
    public static List<SceneObject> FindAllTagged(string tag) => [.. Tagged(roots, tag)];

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
        foreach (var top in roots)
            if (top.Name == path[..slash] && top.Find(path[(slash + 1)..]) is { } found) return found;
        return null;
    }

    static SceneObject? FindByName(string name, bool evenInactive)
    {
        foreach (var top in roots)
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
        if (!roots.Contains(top)) roots.Add(top);
    }

    internal static void RemoveRoot(SceneObject top)
    {
        top.InScene = false;
        roots.Remove(top);
    }

    internal static void DestroyAtFrameEnd(SceneObject sceneObject)
    {
        if (sceneObject.IsBeingDestroyed) return;
        sceneObject.IsBeingDestroyed = true;
        goingObjects.Add(sceneObject);
    }

    internal static void DestroyAtFrameEnd(Component component) => goingComponents.Add(component);

    /// <summary>Ends the frame: removes destroyed objects and components, then loads the next scene if one was requested.</summary>
    internal static void EndFrame()
    {
        RemoveGoing();
        IsNew = next != null;
        if (next == null) return;
        var path = next;
        next = null;
        Open(path);
    }

    /// <summary>Removes everything marked for destruction. Components may destroy more while this runs, so both lists can grow.</summary>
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
        foreach (var top in roots.Where(top => !top.SurvivesScenes).ToArray()) DestroyAtFrameEnd(top);
        RemoveGoing();
        Name = path;
        if (Resources.Load<Template>(path) is { } scene) scene.CreateChildren();
        else Log.Error($"There is no scene \"{path}\".");
        Loaded?.Invoke();
    }

    internal static void Reset()
    {
        foreach (var top in roots.ToArray()) DestroyAtFrameEnd(top);
        RemoveGoing();
        roots.Clear();
        next = null;
        IsNew = false;
        Name = "";
        Loaded = null;
    }
}
