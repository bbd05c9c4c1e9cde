using static Vrex.ExtensionMethods;

namespace Vrex.FARM;

/// <summary>The farm's quests, three of which are active at a time. Target and reward are random each time.</summary>
public class DataQuestsFarm : DataQuests
{
    /// <summary>Number of quests that can be active at the same time.</summary>
    public const int SlotsCount = 3;

    /// <summary>Lowest and highest number of gems that a quest gives.</summary>
    const int FewestGems = 2, MostGems = 6;

    /// <summary>Lowest amount of experience that a quest gives, and difference between two possible amounts.</summary>
    const int LeastExperience = 200, ExperienceStep = 50;

    /// <summary>Highest number of different amounts of experience among which one is drawn.</summary>
    const int MostExperienceSteps = 12;

    /// <summary>The player's rank minus this is the number of different amounts of experience among which one is drawn.</summary>
    const int RankOfLeastExperience = 4;

    /// <summary>Lowest number by which a lifetime total is divided to get the amount of a quest.</summary>
    const float LeastDivisor = 0.8f;

    /// <summary>Difference between the highest and the lowest divisor of a lifetime total.</summary>
    const float DivisorRange = 2.4f;

    /// <summary>Amount that quests about a lifetime total ask for in addition to their share of the total.</summary>
    const float OnTop = 20;

    readonly QuestSlot[] slots = [.. Enumerable.Repeat(QuestSlot.Empty, SlotsCount)];

    /// <summary>Random values of the quest in each slot.</summary>
    public IReadOnlyList<QuestSlot> Slots => slots;

    /// <summary>Id of the quest in each slot, or empty if there never was one.</summary>
    public List<string> ActiveItems => [.. slots.Select(slot => slot.QuestId)];

    /// <summary>Gems that the quest in each slot gives.</summary>
    public List<long> Gems => [.. slots.Select(slot => slot.Gems)];

    /// <summary>Experience that the quest in each slot gives.</summary>
    public List<long> Exp => [.. slots.Select(slot => slot.Exp)];

    /// <summary>Amount that the quest in each slot asks for.</summary>
    public List<double> Amount => [.. slots.Select(slot => slot.Amount)];

    /// <summary>Value of the resource at which the quest in each slot is done.</summary>
    public List<double> TAmount => [.. slots.Select(slot => slot.TargetAmount)];

    /// <summary>Returns the quest in a slot, or null if there never was one. A finished quest stays until the next one starts.</summary>
    public DataQuestFarm? QuestInSlot(int slot) => Dictionary.GetValueOrDefault(slots[slot].QuestId) as DataQuestFarm;

    /// <summary>Starts a random inactive quest in a slot. If there is none, repeats the slot's previous quest.</summary>
    /// <returns>Id of the quest.</returns>
    public string GetInactiveQuest(int slot, IPayer payer)
    {
        var records = Reference!.Items;
        var active = ActiveItems;
        var record = records.FindAll(record => !active.Contains(record.Id)).GetAtRandom() ?? QuestInSlot(slot)?.Reference ?? records.GetAtRandom()!;
        ActivateQuest(GetItem<DataQuestFarm>(record.Id)!, slot, payer);
        return record.Id;
    }

    /// <summary>Starts a quest in a slot with random values. Only progress from now on counts.</summary>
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

    /// <summary>Restores the quests in the slots after loading. Quests outside the slots have no target and don't observe their resource.</summary>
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

    /// <summary>Returns a random amount for a quest about a lifetime total.</summary>
    static double ShareOf(DataResource total) => Math.Round(total.Value / (GetRandomF(DivisorRange) + LeastDivisor) + OnTop);

    /// <summary>Returns a random amount of experience. The higher the player's rank, the more it can be.</summary>
    static long RollExperience()
    {
        var steps = Math.Clamp((DataFarm.Current.Rank.Current?.Level ?? 0) - RankOfLeastExperience, 1, MostExperienceSteps);
        return LeastExperience + ExperienceStep * GetRandom((int)steps);
    }
}

/// <summary>Random values of the quest in a slot.</summary>
/// <param name="QuestId">Id of the quest, or empty.</param>
/// <param name="Gems">Gems given as reward.</param>
/// <param name="Exp">Experience given as reward.</param>
/// <param name="Amount">Amount that the quest asks for.</param>
/// <param name="TargetAmount">Value of the resource at which the quest is done.</param>
public sealed record QuestSlot(string QuestId, long Gems, long Exp, double Amount, double TargetAmount)
{
    /// <summary>A slot that never had a quest.</summary>
    public static readonly QuestSlot Empty = new("", 0, 0, 0, 0);

    /// <summary>Reads the values of a slot from a save.</summary>
    /// <param name="number">Number of the slot, from 1.</param>
    internal static QuestSlot Read(Dictionary<string, object?>? saved, int number) => new(
        saved.Extract<string>($"active{number}") ?? "",
        saved.Extract<long>($"gems{number}"),
        saved.Extract<long>($"exp{number}"),
        saved.Extract<double>($"amount{number}"),
        saved.Extract<double>($"targetAmount{number}"));
}
