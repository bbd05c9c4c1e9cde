namespace Vrex.FARM;

/// <summary>A quest to raise one of the farm's counts by <see cref="DataQuest.Amount"/>. It comes again and again.</summary>
public class DataQuestFarm : DataQuest
{
    public DataQuestFarm(string id, IReference reference) : base(id, reference) { }
    public DataQuestFarm(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceQuestResourceRandomized Reference => (ReferenceQuestResourceRandomized)base.Reference!;

    /// <summary>How often its reward was collected.</summary>
    [Saved] public long Completed { get; private set; }

    /// <summary>Where its resource stands when it is done.</summary>
    [Saved] public double TargetAmount { get; private set; }

    public DataResource Resource => Reference.resource.GetData<DataResource>()!;

    public override bool Collect(IPayer payer)
    {
        if (State == QuestState.Completed) Completed++;
        return base.Collect(payer);
    }

    /// <summary>Makes what was rolled its one grade, whose rewards are gems and then experience.</summary>
    internal void Take(QuestSlot rolled)
    {
        var grade = Reference.grades.items[0];
        (grade.rewards.items[0].amount, grade.rewards.items[1].amount) = (rolled.Gems, rolled.Exp);
        Amount = rolled.Amount;
        grade.amount = TargetAmount = rolled.TargetAmount;
    }
}

/// <summary>All quests of the farm. Each is about a resource that only ever grows.</summary>
public class ReferenceQuestsFarm : ReferenceCollection
{
    public List<ReferenceQuestResourceRandomized> itemsResource = [];

    public override List<IReference> Items => [.. itemsResource];

    /// <summary>Adds them to those that are there. One with a known id takes the other's place.</summary>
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
