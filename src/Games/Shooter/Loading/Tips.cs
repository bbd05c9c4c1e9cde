namespace Vrex.UI;

/// <summary>Sends a random tip in response to each <see cref="Message.GetTip"/>. Reached only through messages to the UI.</summary>
public class Tips : StaticBehaviour, ITips
{
    public string tipEntitiesPath = "Entities/Tips";

    List<TipEntity> tips = [];

    public override StaticType StaticType => StaticType.Tips;

    /// <summary>Tips that have a type, by id. If an id occurs twice, the first tip wins.</summary>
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

/// <summary>Provides random tips, or null if there are none.</summary>
public interface ITips : IStatic
{
    ITipEntity? GetTip();

    /// <summary>Returns the key of a random tip's text.</summary>
    string? GetTipText();
}
