namespace Vrex.UI.TRAFFIC;

/// <summary>Base class of the game's windows, with access to the player's progress.</summary>
public abstract class WindowTraffic : Window
{
    /// <summary>Objects that are hidden at certain levels.</summary>
    public LevelDisabler[] disablers = [];

    protected static DataLevels? Levels => GetDatas<DataLevels>(ReferenceType.Scenes);

    /// <summary>The level to play next. While the result page opens, this changes from the finished level to the following one.</summary>
    protected static ReferenceLevel? Level => Levels?.CurrentLevel?.Reference as ReferenceLevel;

    /// <summary>Shows the name of the current level in a label.</summary>
    protected static void ShowStage(Label label)
    {
        var number = Levels?.Current + 1;
        label.SetText(() => "label_stage".Translate(number));
    }

    protected void ApplyDisablers(long level)
    {
        foreach (var disabler in disablers) disabler.Disable(level);
    }
}

/// <summary>Hides objects at one level and shows them from the next one on. Before that level, it doesn't change them.</summary>
public class LevelDisabler
{
    /// <summary>Index of the level at which the objects are hidden. The first level is 0.</summary>
    public long level = 1;
    public SceneObject[] gameObjects = [];

    /// <summary>Hides or shows the objects for the current level.</summary>
    public void Disable(long current)
    {
        if (current < level) return;
        foreach (var thing in gameObjects) thing.Active = current > level;
    }
}
