namespace Vrex.FARM;

/// <summary>A repeatable quest that asks the player to raise a resource of the farm by <see cref="DataQuest.Amount"/>.</summary>
public class DataQuestFarm : DataQuest
{
    public DataQuestFarm(string id, IReference reference) : base(id, reference) { }
    public DataQuestFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceQuestResourceRandomized Reference => (ReferenceQuestResourceRandomized)base.Reference!;

    /// <summary>Number of times that the reward was collected.</summary>
    [Saved] public long Completed { get; private set; }

    /// <summary>Value of the resource at which the quest is done.</summary>
    [Saved] public double TargetAmount { get; private set; }

    /// <summary>Resource that the player must raise.</summary>
    public DataResource Resource => Reference.resource.GetData<DataResource>()!;

    public override bool Collect(IPayer payer)
    {
        if (State == QuestState.Completed) Completed++;
        return base.Collect(payer);
    }

    /// <summary>Applies random values to the quest: amount, target, gems and experience.</summary>
    internal void Take(QuestSlot rolled)
    {
        var grade = Reference.grades.items[0];
        (grade.rewards.items[0].amount, grade.rewards.items[1].amount) = (rolled.Gems, rolled.Exp);
        Amount = rolled.Amount;
        grade.amount = TargetAmount = rolled.TargetAmount;
    }
}

/// <summary>Records of all quests on the farm. Each is about a resource that never decreases.</summary>
public class ReferenceQuestsFarm : ReferenceCollection
{
    public List<ReferenceQuestResourceRandomized> itemsResource = [];

    public override List<IReference> Items => [.. itemsResource];

    /// <summary>Adds records. A record with a known id replaces the existing one.</summary>
    public override void Save(List<IReference> items)
    {
        itemsResource.RemoveAll(known => items.Exists(quest => quest.Id == known.Id));
        itemsResource.AddRange(items.OfType<ReferenceQuestResourceRandomized>());
        base.Save(items);
    }

    public override IReference? CreateItem(Dictionary<string, object?> dictionary)
    {
        Log.Info($"Create quest: {dictionary.Extract<string>("id")}");
        var quest = new ReferenceQuestResourceRandomized();
        if (dictionary.Extract<string>("questType") != quest.QuestType) return null;
        quest.Deserealize(dictionary);
        return quest;
    }
}
