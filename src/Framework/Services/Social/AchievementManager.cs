namespace Vrex;

/// <summary>Reports achievements to the platform. Does nothing on desktop computers, which have no such service.</summary>
public class AchievementManager : MonoBehaviourBase, ISubscriber
{
    public string Description
    {
        get => "[AchievementManager]";
        set { }
    }

    /// <summary>Does nothing on desktop computers.</summary>
    public static void IncrementAchievement(int type, int stepsCount, Action<bool>? callback) { }

    /// <summary>Does nothing on desktop computers.</summary>
    public static void IncrementAchievement(string achievementId, int stepsCount, Action<bool>? callback) { }

    /// <summary>Does nothing on desktop computers.</summary>
    public static void incrementArray(string[] achievementCodes, int stepsCount) { }

    /// <summary>Does nothing on desktop computers.</summary>
    public static void OpenAchievementUI() { }

    public void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.AchieveIncrement) IncrementAchievement(parameters.Int(), 1, null);
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);
}

/// <summary>Data about achievements for the platform. Empty, since desktop computers need none.</summary>
public class AchievementsData;
