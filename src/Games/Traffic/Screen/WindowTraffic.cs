using System.Globalization;

namespace Vrex.UI.TRAFFIC;

/// <summary>A window that knows how far the player is.</summary>
public abstract class WindowTraffic : Window
{
    public LevelDisabler[] disablers = [];

    protected static DataLevels? Levels => GetDatas<DataLevels>(ReferenceType.Scenes);

    /// <summary>The level to play: after a drive still the one that was driven.</summary>
    protected static ReferenceLevel? Level => Levels?.CurrentLevel?.Reference as ReferenceLevel;

    protected static void SayStage(Label label)
    {
        var number = Levels?.CurrentLevelName;
        label.SetText(() => string.Format("label_stage".Translate(), number));
    }

    protected static string Text(double amount) => amount.ToString(CultureInfo.InvariantCulture);

    protected void ApplyDisablers(long level)
    {
        foreach (var disabler in disablers) disabler.Disable(level);
    }
}

/// <summary>Hides its objects at one level and shows them from the next on. Before that level it leaves them as they are.</summary>
public class LevelDisabler
{
    public long level = 1;
    public SceneObject[] gameObjects = [];

    public void Disable(long current)
    {
        if (current < level) return;
        foreach (var thing in gameObjects) thing.Active = current > level;
    }
}
