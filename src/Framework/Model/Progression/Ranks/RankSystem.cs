namespace Vrex;

/// <summary>
/// Turns the player's experience into a rank, gives what the ranks on the way bring, and shows the new one when the player
/// is back on the base page.
/// </summary>
public class RankSystem : StaticBehaviour, IRankSystem
{
    const int Priority = 10;

    public string expResourceId = "resources.experience";

    /// <summary>The window that shows a new rank.</summary>
    public Page callPageOnLevelUp = Page.LevelUp;

    /// <summary>The number that keeps the last rank shown, so that whoever leaves before sees the new one next time. None is kept without it.</summary>
    public string shownRankId = "";

    ReferenceRanks? ranks;
    DataResource? resource;
    ReferenceRank? current, rankToShow;

    DataLong? ShownRank => shownRankId == "" ? null : ExtensionsBase.GetData<DataLong>(ReferenceType.Longs, shownRankId);

    public override StaticType StaticType => StaticType.RankSystem;
    public virtual IRank? Current => current;

    List<ReferenceRank> Ranks
    {
        get
        {
            if (ranks is not null) return ranks.items;
            ranks = ExtensionsBase.GetRefs<ReferenceRanks>(ReferenceType.Ranks);
            ranks?.Complete();
            return ranks?.items ?? [];
        }
    }

    public virtual IRank? GetRank(int index) => Ranks is [_, ..] all ? all[Math.Clamp(index, 0, all.Count - 1)] : null;

    public virtual IRank? GetRank(double current) => Find(current);

    public override void Reaction(Message message, object?[] parameters)
    {
        switch (message)
        {
            case Message.ProfileLoaded: Follow(ExtensionsBase.GetData<DataResource>(ReferenceType.Resources, expResourceId)); break;
            // What was owed from the last time comes before the profile is announced, and may lead to a higher rank.
            case Message.AddResources when resource is null && parameters.Get<DataResource>(0) is { } gained && gained.ReferenceId == expResourceId: Follow(gained); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base: ShowRank(); break;
            case Message.ServerClick: current = null; break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        Follow(null);
    }

    void Follow(DataResource? experience)
    {
        if (resource is not null) resource.OnChangedItem -= OnExperienceUpdate;
        resource = experience;
        if (resource is null) return;
        resource.OnChangedItem += OnExperienceUpdate;
        OnExperienceUpdate();
    }

    void OnExperienceUpdate()
    {
        if (Find(resource!.Value) is not { } rank) return;
        var next = (ReferenceRank)GetRank((int)rank.Level)!;
        rank.Expa = new((float)rank.exp, (float)resource.Value, (float)next.exp);
        var previous = current;
        // A reward may bring experience too, and must not find the old rank then.
        current = rank;
        if (previous == rank) rank.OnUpdate.InvokeSafely();
        else if (previous is not null) ChangeRank(previous, rank);
        else if (ShownRank is { Value: 0 } first) first.Set(rank.Level);
        else if (ShownRank?.Value < rank.Level) rankToShow = rank;
    }

    void ChangeRank(ReferenceRank previous, ReferenceRank rank)
    {
        if (Payer is { } payer)
            for (var level = previous.Level; level < rank.Level; level++) Ranks[(int)level].Reward(payer);
        // The rewards have led on to a higher rank, which has been announced.
        if (current != rank) return;
        Event(Message.RankUp, rank);
        if (callPageOnLevelUp != Page.None) rankToShow = rank;
        Analytics?.SendEvent("level_unlock", new() { ["level_id"] = rank.Level });
    }

    void ShowRank()
    {
        if (rankToShow is null) return;
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, false, Priority, callPageOnLevelUp, rankToShow);
        ShownRank?.Set(rankToShow.Level);
        rankToShow = null;
    }

    /// <summary>The last rank before the first one that costs more than there is.</summary>
    ReferenceRank? Find(double experience)
    {
        var all = Ranks;
        var next = 1;
        while (next < all.Count && all[next].exp <= experience) next++;
        return all.ElementAtOrDefault(next - 1);
    }
}

/// <summary>Turns experience into ranks.</summary>
public interface IRankSystem : IStatic
{
    /// <summary>Missing until the profile has loaded.</summary>
    IRank? Current { get; }

    IRank? GetRank(int index);

    /// <summary>The rank that this much experience gives.</summary>
    IRank? GetRank(double current);
}

/// <summary>A rank of the player, reached with experience.</summary>
public interface IRank
{
    Action? OnUpdate { get; set; }
    string Name { get; }
    Picture? IconSprite { get; }

    /// <summary>The experience at which the rank begins.</summary>
    double Cost { get; }

    /// <summary>From this rank's cost to that of the next.</summary>
    Clamper? Expa { get; set; }

    /// <summary>Counted from 1.</summary>
    long Level { get; set; }

    /// <summary>The prices whose payment gives what the rank brings.</summary>
    ReferenceCollection? Rewards { get; }
    string Icon { get; }
}
