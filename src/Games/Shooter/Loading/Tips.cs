namespace Vrex.UI;

/// <summary>Answers each <see cref="Message.GetTip"/> with a random tip. It is reached through the hub only.</summary>
public class Tips : StaticBehaviour, ITips
{
    public string tipEntitiesPath = "Entities/Tips";

    List<TipEntity> tips = [];

    public override StaticType StaticType => StaticType.Tips;

    /// <summary>Those that have a type, by their ids. Of two with one id the first counts.</summary>
    public Dictionary<int, TipEntity> TipDictionary { get; } = [];

    public ITipEntity? GetTip() => tips.RandomElement();
    public string? GetTipText() => GetTip()?.Title;

    public override void Reaction(Message message, object?[] parameters)
    {
        if (message != Message.GetTip) return;
        Log.Info("[Tips] get new tip comand come!", this);
        if (GetTip() is { } tip) Event(Message.SendTip, tip);
    }

    protected override void OnCreated() => Object.SurviveScenes();

    protected override void OnFirstFrame()
    {
        tips = Resources.LoadAll<TipEntity>(tipEntitiesPath);
        foreach (var tip in tips.Where(tip => tip.Type != TipType.None)) TipDictionary.TryAdd(tip.ID, tip);
        if (UI is { } hub) AddSubscriber(hub);
        ExtensionsBase.AddSubscriber(StaticType.UI, this);
    }
}

/// <summary>Hands out random tips; nothing where there are none.</summary>
public interface ITips : IStatic
{
    ITipEntity? GetTip();
    string? GetTipText();
}
