namespace Vrex;

/// <summary>
/// Counts what the player does in a battle, and completes the numbers when the master sends the result. It must never
/// subscribe to the UI hub. The hub also gets <see cref="Message.Result"/> at a death and from the score board, and the
/// player would be paid for each.
/// </summary>
public class Statistics : StaticBehaviour, IStatistics
{
    /// <summary>The counted values, in the order in which they were first counted.</summary>
    List<StatisticItem> itemsList = [];

    public override StaticType StaticType => StaticType.Statistics;
    public override string Description { get => $"[Statisctics] {Object.Name}"; set => Object.Name = value; }

    /// <summary>Returns a statistic as a whole number, or the default if it wasn't counted.</summary>
    public int GetItem(StatisticParameter parameter, int @default) => (int?)Find(parameter)?.Value ?? @default;

    /// <summary>Adds a value to a statistic, or sets the statistic to it.</summary>
    /// <param name="addition">Whether the value is added to the old one.</param>
    public void AddNewItem(StatisticParameter parameter, float value, bool addition)
    {
        if (Find(parameter) is { } item) item.Value = addition ? item.Value + value : value;
        else itemsList.Add(new(parameter, value));
    }

    /// <summary>Starts a new list. Whoever got the last result keeps the old one.</summary>
    public void Clear() => itemsList = [];

    /// <summary>
    /// Calculates accuracy, victories and duration from the counted values. Accuracy is at most 1, since one explosion can
    /// hit several units.
    /// </summary>
    public void CalculateResultParameters(BattleResult result)
    {
        if (Find(StatisticParameter.Shots) is { } shots && Find(StatisticParameter.Hits) is { } hits)
            Set(StatisticParameter.Accuracy, shots.Value > 0 ? Math.Min(hits.Value / shots.Value, 1) : 0);
        Set(StatisticParameter.Battles, 1);
        if (result == BattleResult.Victory) Set(StatisticParameter.Victories, 1);
        Set(StatisticParameter.Time, (float)Clock.Time - (Find(StatisticParameter.Time)?.Value ?? 0));
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.GamePhase when parameters.Int() == (int)GamePhase.WaitingForStart: Clear(); break;
            case Message.GamePhase when parameters.Int() == (int)GamePhase.Game: Set(StatisticParameter.Time, (float)Clock.Time); break;
            case Message.StatisticUpdate: AddNewItem(parameters.Get<StatisticParameter>(0), parameters.Get<float>(0), parameters.Get<bool>(0)); break;
            case Message.Result: PassOn(parameters.Get<bool>(0), parameters.Get<BattleResult>(0), parameters.Get<ResultContext>(0)); break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Master, this);

    void PassOn(bool done, BattleResult result, ResultContext context)
    {
        if (done) CalculateResultParameters(result);
        Event(Message.Result, done, result, itemsList, context);
    }

    void Set(StatisticParameter parameter, float value) => AddNewItem(parameter, value, addition: false);

    StatisticItem? Find(StatisticParameter parameter)
    {
        foreach (var item in itemsList)
            if (item.Parameter == parameter) return item;
        return null;
    }
}

/// <summary>Counts what the player does in a battle, from the <see cref="Message.StatisticUpdate"/> that it receives.</summary>
public interface IStatistics : IStatic;

/// <summary>One value of the statistics.</summary>
public class StatisticItem
{
    /// <summary>Name of the statistic, for a debugger. The program doesn't read it.</summary>
    public string name = "Item 0";
    public StatisticParameter Parameter { get; set; } = StatisticParameter.None;

    /// <summary>The value as it is counted. Accuracy is a share from 0 to 1.</summary>
    public float value;

    public StatisticItem() { }

    public StatisticItem(StatisticParameter parameter, float value)
    {
        name = parameter.ToString();
        Parameter = parameter;
        this.value = value;
    }

    /// <summary>
    /// The value as the player reads it. Accuracy is stored as a share and returned as a percentage. It is rounded, since
    /// 53 of 100 would otherwise fall just short of 53.
    /// </summary>
    public float Value { get => Parameter == StatisticParameter.Accuracy ? MathF.Round(value * 100, 3) : value; set => this.value = value; }

    /// <summary>Unit of the value, such as "%".</summary>
    public string Postfix => Parameter switch { StatisticParameter.Accuracy => "%", StatisticParameter.Credits => "$", _ => "" };
}

/// <summary>What the statistics of a battle count.</summary>
public enum StatisticParameter
{
    None = -1, Damage = 0, Time = 1, Distance = 2, Weapon = 3, Shots = 4, Hits = 5, Frags = 6, Accuracy = 7,
    Credits = 8, Experience = 9, Battles = 10, Victories = 11, Respawns = 12, Deaths = 13,
}
