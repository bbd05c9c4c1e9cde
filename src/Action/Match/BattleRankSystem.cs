namespace Vrex;

/// <summary>Counts the player's frags in a battle, and announces each frag and each new rank.</summary>
public class BattleRankSystem : StaticBehaviour, IBattleRankSystem
{
    /// <summary>Frags that each rank takes, starting with rank 0.</summary>
    public int[] levels = [];

    int currentLevel, currentFrags;

    public override StaticType StaticType => StaticType.BattleRankSystem;

    /// <summary>Frags in total that complete the current rank.</summary>
    public int Summ => levels.Take(currentLevel + 1).Sum();

    /// <summary>Returns the frags that the current rank takes. Beyond the last rank, returns those of the last.</summary>
    public int GetData() => levels.Length == 0 ? 0 : levels[Math.Min(currentLevel, levels.Length - 1)];

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message == Message.LevelLoaded) currentLevel = currentFrags = 0;
        else if (message == Message.StatisticUpdate && parameters.Get<StatisticParameter>(0) == StatisticParameter.Frags) CountFrag();
    }

    protected override void OnFirstFrame()
    {
        ExtensionsBase.AddSubscriber(StaticType.SceneManager, this);
        if (ExtensionsBase.Instance(StaticType.UI) is { } hub) AddSubscriber(hub);
    }

    void CountFrag()
    {
        if (currentLevel >= levels.Length) return;
        Event(Message.FragUp, ++currentFrags - levels.Take(currentLevel).Sum());
        if (currentFrags < Summ) return;
        currentLevel++;
        Event(Message.RankUp, currentLevel, GetData());
    }
}

/// <summary>Turns the player's frags into ranks that last for one battle.</summary>
public interface IBattleRankSystem : IStatic
{
    /// <summary>Returns the frags that the current rank takes.</summary>
    int GetData();
}
