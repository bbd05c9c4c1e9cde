namespace Vrex;

/// <summary>How far the player is with all quests.</summary>
public class DataQuests : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Quests;

    /// <summary>Whether a reward waits.</summary>
    public bool HasCompleted => Quests.Any(quest => quest.State == QuestState.Completed);

    IEnumerable<DataQuest> Quests => Items.OfType<DataQuest>();

    public override Data Create(IReference record) => new DataQuest(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataQuest(dictionary);

    public override void Load(Dictionary<string, object?>? dictionary)
    {
        base.Load(dictionary);
        if (MonoBehaviourBase.Payer is { } payer) Renew(payer);
        Attach();
    }

    /// <summary>Lets the quests watch what they are about.</summary>
    public virtual void Attach()
    {
        foreach (var quest in Quests)
            if (quest.Reference is { checkOnInit: true }) quest.Init();
    }

    /// <summary>Begins the quests of a day again once it is over, together with all that share its time.</summary>
    public void Renew(IPayer payer)
    {
        foreach (var period in Quests.Select(quest => quest.Reference?.requirement).ToList())
        {
            if (period?.DataResource is not { } start || !period.Check(payer)) continue;
            foreach (var quest in Quests)
                if (quest.Reference?.requirement.DataResource == start) quest.Restart();
            period.Update(payer);
        }
    }
}
