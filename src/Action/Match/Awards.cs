namespace Vrex;

/// <summary>Pays experience and credits for a finished battle. It adds both to the result and passes the result on.</summary>
public class Awards : StaticBehaviour, IAwards
{
    /// <summary>What the player gets for each statistic.</summary>
    public AwardParameter[] awards = [];

    public override StaticType StaticType => StaticType.Awards;

    Dictionary<StatisticParameter, AwardParameter> AwardsDictionary => field ??= Index();

    /// <summary>Pays for the statistics of a battle, and adds the experience and the credits to the list.</summary>
    public List<StatisticItem> CalculateResultParams(List<StatisticItem> list)
    {
        var (experience, credits) = (0, 0);
        foreach (var item in list)
            if (AwardsDictionary.GetValueOrDefault(item.Parameter) is { } award)
                (experience, credits) = (experience + award.Experience * (int)item.Value, credits + award.Credits * (int)item.Value);
        Pay(experience, credits);
        list.AddRange(new(StatisticParameter.Experience, experience), new(StatisticParameter.Credits, credits));
        return list;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.Result) return;
        var done = parameters.Get<bool>(0);
        var list = parameters.Get<List<StatisticItem>>(0) ?? [];
        if (done) list = CalculateResultParams(list);
        Event(Message.Result, done, parameters.Get<BattleResult>(0), list, parameters.Get<ResultContext>(0));
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.Statistics, this);

    static void Pay(int experience, int credits)
    {
        if (ActionServices.Profile is not { } profile) return;
        Saves.Batch(() =>
        {
            profile.AddExpa(experience);
            profile.Credits += credits;
        });
    }

    Dictionary<StatisticParameter, AwardParameter> Index()
    {
        Dictionary<StatisticParameter, AwardParameter> index = [];
        foreach (var award in awards.Where(award => award.ParameterType != StatisticParameter.None))
            if (!index.TryAdd(award.ParameterType, award)) Log.Error($"There are two awards for {award.ParameterType}; the first counts.", this);
        return index;
    }
}

/// <summary>Pays the player for the statistics of a finished battle.</summary>
public interface IAwards : IStatic;

/// <summary>Experience and credits that each unit of one statistic is worth.</summary>
public class AwardParameter
{
    /// <summary>Label for whoever edits the content. The program doesn't read it.</summary>
    public string name = "";
    public StatisticParameter ParameterType { get; set; } = StatisticParameter.None;
    public int Experience { get; set; }
    public int Credits { get; set; }

    public AwardParameter() { }

    public AwardParameter(int experience, int credits, StatisticParameter parameterType)
    {
        Experience = experience;
        Credits = credits;
        ParameterType = parameterType;
    }
}
