namespace Vrex;

/// <summary>
/// Service that determines the player's rank from experience. It gives the rewards for new ranks, and shows the new rank
/// when the player returns to the base page.
/// </summary>
public class RankSystem : StaticBehaviour, IRankSystem
{
    const int Priority = 10;

    /// <summary>Id of the resource that counts the experience.</summary>
    public string expResourceId = "resources.experience";

    /// <summary>Page that shows a new rank; none if it is not shown.</summary>
    public Page callPageOnLevelUp = Page.LevelUp;

    /// <summary>
    /// Id of the saved number with the last rank that was shown. A player who leaves before a new rank is shown thus sees
    /// it next time. Empty to save nothing.
    /// </summary>
    public string shownRankId = "";

    ReferenceRanks? ranks;
    DataResource? resource;
    ReferenceRank? current, rankToShow;

    /// <summary>Rank that the player had before those that have not been shown yet.</summary>
    IRank? rankBefore;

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
            // Pending rewards are given before ProfileLoaded is sent, and may already lead to a higher rank.
            case Message.AddResources when resource is null && parameters.Get<DataResource>(0) is { } gained && gained.ReferenceId == expResourceId: Follow(gained); break;
            case Message.SetPage when parameters.Get<Page>(0) == Page.Base: ShowRank(); break;
            case Message.SetPage when parameters.Get<Page>(0) == callPageOnLevelUp: ShownRank?.Set(current?.Level ?? 0); break;
            case Message.ServerClick: current = null; break;
        }
    }

    protected override void OnFirstFrame() => ExtensionsBase.AddSubscriber(StaticType.UI, this);

    /// <summary>Watches the given experience instead of the previous one. Null stops watching.</summary>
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
        // Set this before giving rewards: they may contain experience, and then this method runs again.
        current = rank;
        if (previous == rank) rank.OnUpdate.InvokeSafely();
        else if (previous is not null) ChangeRank(previous, rank);
        else if (ShownRank is { Value: 0 } first) first.Set(rank.Level);
        else if (ShownRank is { Value: var shown } && shown < rank.Level) (rankBefore, rankToShow) = (GetRank((int)shown - 1), rank);
    }

    void ChangeRank(ReferenceRank previous, ReferenceRank rank)
    {
        if (Payer is { } payer)
            for (var level = previous.Level; level < rank.Level; level++) Ranks[(int)level].Reward(payer);
        // The rewards have led to an even higher rank, which has already been announced.
        if (current != rank) return;
        Event(Message.RankUp, rank);
        if (callPageOnLevelUp != Page.None) (rankBefore, rankToShow) = (rankBefore ?? previous, rank);
        Analytics?.SendEvent("level_unlock", new() { ["level_id"] = rank.Level });
    }

    void ShowRank()
    {
        if (rankToShow is null) return;
        EventsQueue?.AddToQueue(StaticType.UI, Message.RequestPage, false, Priority, callPageOnLevelUp, rankToShow, rankBefore);
        rankToShow = null;
        rankBefore = null;
    }

    /// <summary>Returns the highest rank that the player reaches with this experience.</summary>
    ReferenceRank? Find(double experience)
    {
        var all = Ranks;
        var next = 1;
        while (next < all.Count && all[next].exp <= experience) next++;
        return all.ElementAtOrDefault(next - 1);
    }
}

/// <summary>Service that determines the player's rank from experience.</summary>
public interface IRankSystem : IStatic
{
    /// <summary>Player's current rank, or null until the profile has been loaded.</summary>
    IRank? Current { get; }

    /// <summary>Returns the rank at an index, from 0. Indexes outside the list give the first or the last rank.</summary>
    IRank? GetRank(int index);

    /// <summary>Returns the rank that a player has with this amount of experience.</summary>
    IRank? GetRank(double current);
}

/// <summary>Rank of the player, reached by gaining experience.</summary>
public interface IRank
{
    /// <summary>Called when the player's experience has changed within this rank.</summary>
    Action? OnUpdate { get; set; }
    string Name { get; }
    Picture? IconSprite { get; }

    /// <summary>Experience that is needed for the rank.</summary>
    double Cost { get; }

    /// <summary>Player's experience on the way from this rank to the next.</summary>
    Clamper? Expa { get; set; }

    /// <summary>Number of the rank, from 1.</summary>
    long Level { get; set; }

    /// <summary>Rewards for reaching the rank.</summary>
    ReferenceCollection? Rewards { get; }
    string Icon { get; }
}
