namespace Vrex;

/// <summary>How far the player has come.</summary>
public class DataStagesHero : DataCollection
{
    public override ReferenceType ReferenceType => ReferenceType.Stages;

    /// <summary>The number of stages won. It goes on counting when the stages repeat.</summary>
    [Saved("current", Min = 0, Max = int.MaxValue)] public long CurrentStage { get; set; }

    /// <summary>That of the stage won last, until it has been paid in full.</summary>
    public ReferenceLootBox? SavedReward { get; private set; }

    /// <summary>The stage to be played.</summary>
    public DataStageHero? Current
    {
        get => Items.Count == 0 ? null : (DataStageHero)Items[Place];
        set
        {
            CurrentStage = Math.Max(0, Items.IndexOf(value!));
            Send();
        }
    }

    int Place
    {
        get
        {
            if (CurrentStage < Items.Count) return (int)Math.Max(0, CurrentStage);
            var start = Math.Clamp((Reference as ReferenceStagesHero)?.startCycle ?? 0, 0, Items.Count - 1);
            return start + (int)((CurrentStage - start) % (Items.Count - start));
        }
    }

    /// <param name="recurcive">The same stage is to be played again.</param>
    public void StageComplete(bool recurcive)
    {
        SavedReward = Current?.Reference.reward;
        if (!recurcive) CurrentStage++;
        Send();
    }

    /// <summary>Has the hero pay the saved reward so many times more, and forgets it.</summary>
    public void TakeSavedReward(Vector3 rewardPosition, long times, bool withAnimation, bool withLevelCoins)
    {
        SendToUI(Message.Reward, SavedReward, rewardPosition, times, withAnimation, withLevelCoins);
        SavedReward = null;
    }

    public override Data Create(IReference record) => new DataStageHero(FreeId, record);

    public override Data Create(Dictionary<string, object?> dictionary) => new DataStageHero(dictionary);
}

/// <summary>A stage in the player's list.</summary>
public class DataStageHero : Data
{
    public DataStageHero(string id, IReference reference) : base(id, reference) { }

    public DataStageHero(Dictionary<string, object?>? dictionary) : base(dictionary) { }

    public override ReferenceStageHero Reference => (ReferenceStageHero)base.Reference!;
}
