namespace Vrex;

/// <summary>Player's progress in all quests.</summary>
public class DataQuests : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Quests;

    /// <summary>Whether the player can collect a reward.</summary>
    public bool HasCompleted => Quests.Any(quest => quest is { State: QuestState.Completed, IsFinished: false });

    IEnumerable<DataQuest> Quests => Items.OfType<DataQuest>();

    public override Data Create(IReference record) => new DataQuest(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataQuest(dictionary);

    public override void Load(Dictionary<string, object?>? dictionary)
    {
        base.Load(dictionary);
        Attach();
    }

    /// <summary>Starts watching the values that the quests count.</summary>
    public virtual void Attach()
    {
        foreach (var quest in Quests)
            if (quest.Reference is { checkOnInit: true }) quest.Init();
    }

    /// <summary>
    /// Restarts repeating quests, such as daily ones, when their time is over. Quests with the same time resource restart
    /// together. The player gets the rewards that he has not collected, so that they are not lost.
    /// </summary>
    public void Renew(IPayer payer)
    {
        List<ReferenceRewardUniversal> collected = [];
        foreach (var period in Quests.Select(quest => quest.Reference?.requirement).ToList())
        {
            if (period?.DataResource is not { } start || !period.Check(payer)) continue;
            foreach (var quest in Quests.Where(quest => quest.Reference?.requirement.DataResource == start))
            {
                while (quest.CurrentGrade?.reward is { } reward && quest.Collect(payer)) collected.Add(reward);
                quest.Restart();
            }
            period.Update(payer);
        }
        foreach (var rewards in collected.GroupBy(reward => reward.ResourceId))
            MonoBehaviourBase.EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, immediate: true, Page.CongratulatePrice,
                ReferenceRewardUniversal.CopyWithAmount(rewards.First(), rewards.Sum(reward => reward.amount)), "prize_last_quests");
    }
}
