namespace Vrex;

/// <summary>Where the games report achievements, for platforms that keep them. A desktop has none, so nothing comes of it.</summary>
public class AchievementManager : MonoBehaviourBase, ISubscriber
{
    public string Description
    {
        get => "[AchievementManager]";
        set { }
    }

    public static void IncrementAchievement(int type, int stepsCount, Action<bool>? callback) { }
    public static void IncrementAchievement(string achievementId, int stepsCount, Action<bool>? callback) { }
    public static void incrementArray(string[] achievementCodes, int stepsCount) { }
    public static void OpenAchievementUI() { }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.AchieveIncrement) IncrementAchievement(parameters.Int(), 1, null);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}

/// <summary>What a game would tell such a platform of its achievements.</summary>
public class AchievementsData;
