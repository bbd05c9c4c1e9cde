namespace Vrex;

/// <summary>List of the paths in the level: the objects that are tagged "Way".</summary>
public class WaysContainer : StaticBehaviour, IWays
{
    const string Tag = "Way";

    Way[]? ways;

    public override StaticType StaticType => StaticType.Ways;
    public override string Description { get => $"[WaysContainer] {Object.Name}"; set => Object.Name = value; }

    /// <summary>The paths of the level. They are looked for when needed, since a bot may ask early, or in a level that nobody has announced.</summary>
    Way[] Known => ways is { Length: > 0 } && Array.TrueForAll(ways, Alive.IsAlive) ? ways : FindAllWays();

    public Way? GetRandom() => Known.RandomElement();
    public Way? GetByIndex(int index) => Known.ElementAtOrDefault(index);

    /// <summary>Searches the scene for paths again, and returns them.</summary>
    public Way[] FindAllWays() => ways = [.. Scene.FindAllTagged(Tag).Select(tagged => tagged.GetOrAdd<Way>())];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.LevelLoaded || (message == Message.SetPage && parameters.Get<Page>(0) == Page.Battle)) FindAllWays();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.SceneManager, this);
        FindAllWays();
    }
}

/// <summary>List of the paths in the level.</summary>
public interface IWays : IStatic
{
    /// <summary>Returns a random path; null if there are none.</summary>
    Way? GetRandom();

    /// <summary>Returns the path with this index; null if there is none.</summary>
    Way? GetByIndex(int index);
}
