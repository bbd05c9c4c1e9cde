namespace Vrex;

/// <summary>Knows the ways of the level: the objects that are tagged as one.</summary>
public class WaysContainer : StaticBehaviour, IWays
{
    const string Tag = "Way";

    Way[]? ways;

    public override StaticType StaticType => StaticType.Ways;
    public override string Description { get => $"[WaysContainer] {Object.Name}"; set => Object.Name = value; }

    /// <summary>A bot may ask before the first search, or in a level that nobody has announced.</summary>
    Way[] Known => ways is { Length: > 0 } && Array.TrueForAll(ways, Alive.IsAlive) ? ways : FindAllWays();

    public Way? GetRandom() => Known.RandomElement();
    public Way? GetByIndex(int index) => Known.ElementAtOrDefault(index);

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

/// <summary>Hands out the ways of the level, or nothing where there is none.</summary>
public interface IWays : IStatic
{
    Way? GetRandom();
    Way? GetByIndex(int index);
}
