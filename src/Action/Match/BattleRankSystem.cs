namespace Vrex;

/// <summary>Counts the player's frags in a battle, and announces each frag and each new rank.</summary>
public class BattleRankSystem : StaticBehaviour, IBattleRankSystem
{
    /// <summary>Number of frags that complete each rank, starting with rank 0.</summary>
    public int[] levels = [];

    int currentLevel, currentFrags;

    public override StaticType StaticType => StaticType.BattleRankSystem;

    /// <summary>Number of frags since the start of the battle that completes the current rank.</summary>
    public int Summ => levels.Take(currentLevel + 1).Sum();

    public int GetData() => levels.ElementAtOrDefault(currentLevel);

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
    /// <summary>Returns the number of frags that completes the current rank, counted from its start; 0 once all ranks are complete.</summary>
    int GetData();
}
