using static Vrex.ExtensionMethods;

namespace Vrex.FARM;

/// <summary>The farm's quests, of which three are on at a time. Target and reward are rolled whenever one comes into a slot.</summary>
public class DataQuestsFarm : DataQuests
{
    public const int SlotsCount = 3;

    const int FewestGems = 2, MostGems = 6;
    const int LeastExperience = 200, ExperienceStep = 50, MostExperienceSteps = 12, RankOfLeastExperience = 4;

    /// <summary>A quest about a lifetime total asks for that total divided by 0.8 to 3.2, and a little on top.</summary>
    const float LeastDivisor = 0.8f, DivisorRange = 2.4f, OnTop = 20;

    readonly QuestSlot[] slots = [.. Enumerable.Repeat(QuestSlot.Empty, SlotsCount)];

    public IReadOnlyList<QuestSlot> Slots => slots;

    /// <summary>The id of each slot's quest; empty where it never had one.</summary>
    public List<string> ActiveItems => [.. slots.Select(slot => slot.QuestId)];

    /// <summary>What was rolled, for each slot.</summary>
    public List<long> Gems => [.. slots.Select(slot => slot.Gems)];
    public List<long> Exp => [.. slots.Select(slot => slot.Exp)];
    public List<double> Amount => [.. slots.Select(slot => slot.Amount)];
    public List<double> TAmount => [.. slots.Select(slot => slot.TargetAmount)];

    /// <summary>The quest of a slot. One that has been collected stays until the next comes.</summary>
    public DataQuestFarm? QuestInSlot(int slot) => Dictionary.GetValueOrDefault(slots[slot].QuestId) as DataQuestFarm;

    /// <summary>Draws a quest that is in no slot and starts it in this one. Where there is none, the slot's own comes again.</summary>
    /// <returns>Its id.</returns>
    public string GetInactiveQuest(int slot, IPayer payer)
    {
        var records = Reference!.Items;
        var active = ActiveItems;
        var record = records.FindAll(record => !active.Contains(record.Id)).GetAtRandom() ?? QuestInSlot(slot)?.Reference ?? records.GetAtRandom()!;
        ActivateQuest(GetItem<DataQuestFarm>(record.Id)!, slot, payer);
        return record.Id;
    }

    /// <summary>Only what happens from now on counts.</summary>
    public void ActivateQuest(DataQuestFarm quest, int slot, IPayer payer)
    {
        var amount = RollAmount(quest);
        slots[slot] = new(quest.ReferenceId, GetRandom(FewestGems, MostGems + 1), RollExperience(), amount, amount + quest.Resource.Value);
        quest.Take(slots[slot]);
        Log.Info($"Activate {quest.ReferenceId} amount {amount}; target amount: {quest.TargetAmount}");
        quest.SetState(QuestState.Started);
        SendToUI(Message.QuestsNotification);
        quest.Reference.Init();
        Send();
    }

    /// <summary>Only a quest in a slot has a target, and so only such a one watches its resource.</summary>
    public override void Attach()
    {
        for (var slot = 0; slot < SlotsCount; slot++)
        {
            if (QuestInSlot(slot) is not { } quest) continue;
            quest.Take(slots[slot]);
            quest.Reference.Init();
        }
    }

    public override Data Create(IReference record) => new DataQuestFarm(FreeId, record);
    public override Data Create(Dictionary<string, object?> dictionary) => new DataQuestFarm(dictionary);

    public override Dictionary<string, object?> Serialize()
    {
        var saved = base.Serialize();
        Write("active", ActiveItems);
        Write("gems", Gems);
        Write("exp", Exp);
        Write("amount", Amount);
        Write("targetAmount", TAmount);
        return saved;

        void Write<T>(string key, List<T> values)
        {
            for (var i = 0; i < SlotsCount; i++) saved[$"{key}{i + 1}"] = values[i];
        }
    }

    public override void Extract(Dictionary<string, object?>? dictionary)
    {
        base.Extract(dictionary);
        for (var i = 0; i < SlotsCount; i++) slots[i] = QuestSlot.Read(dictionary, i + 1);
    }

    static double RollAmount(DataQuestFarm quest) => quest.ReferenceId switch
    {
        "quests.gold" => ShareOf(DataFarm.Current.GoldTotal),
        "quests.seeds" => ShareOf(DataFarm.Current.SeedsTotal),
        _ => GetRandom((int)quest.Reference.minValue, (int)quest.Reference.maxValue + 1),
    };

    static double ShareOf(DataResource total) => Math.Round(total.Value / (GetRandomF(DivisorRange) + LeastDivisor) + OnTop);

    static long RollExperience()
    {
        var steps = Math.Clamp((DataFarm.Current.Rank.Current?.Level ?? 0) - RankOfLeastExperience, 1, MostExperienceSteps);
        return LeastExperience + ExperienceStep * GetRandom((int)steps);
    }
}

/// <summary>What was rolled for the quest of a slot.</summary>
/// <param name="Amount">How much it asks for.</param>
/// <param name="TargetAmount">Where its resource stands when that is done.</param>
public sealed record QuestSlot(string QuestId, long Gems, long Exp, double Amount, double TargetAmount)
{
    public static readonly QuestSlot Empty = new("", 0, 0, 0, 0);

    internal static QuestSlot Read(Dictionary<string, object?>? saved, int number) => new(
        saved.Extract<string>($"active{number}") ?? "",
        saved.Extract<long>($"gems{number}"),
        saved.Extract<long>($"exp{number}"),
        saved.Extract<double>($"amount{number}"),
        saved.Extract<double>($"targetAmount{number}"));
}
