namespace Vrex;

/// <summary>Counts the player's frags against a table, and tells the screen of each frag and each new rank.</summary>
public class BattleRankSystem : StaticBehaviour, IBattleRankSystem
{
    /// <summary>The frags that each rank takes, rank 0 first.</summary>
    public int[] levels = [];

    int currentLevel, currentFrags;

    public override StaticType StaticType => StaticType.BattleRankSystem;

    /// <summary>The frags that it takes to have the present rank behind one.</summary>
    public int Summ => levels.Take(currentLevel + 1).Sum();

    /// <summary>Beyond the last rank, the last one's.</summary>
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
    /// <summary>The frags that the present rank takes.</summary>
    int GetData();
}
