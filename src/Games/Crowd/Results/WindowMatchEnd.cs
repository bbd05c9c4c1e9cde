namespace Vrex.CROWD;

/// <summary>A window that ends a match. Each showing owes the player one payment, which is made however the window is left.</summary>
public abstract class WindowMatchEnd : WindowCrowd
{
    protected const string NoReward = "OUR PLAYER IS NULL";

    /// <summary>The wins in a row, and the matches that were played to their end.</summary>
    public ReferenceGetter? dataWinsContinuous, battlesCountData;

    /// <summary>It keeps its authored picture.</summary>
    public Image? rewardIcon;

    protected bool IsOwing { get; private set; }
    protected DataLong? WinsInARow => dataWinsContinuous?.GetData<DataLong>();

    /// <param name="count">2 after an ad, else 1.</param>
    protected abstract void Reward(int count);

    /// <summary>Saves the plain reward as a debt: a program that is killed has no time to pay.</summary>
    protected static void Promise(double coins, double experience)
    {
        MatchDebt.Note(coins, experience);
        Profile?.SaveImmediate();
    }

    protected static double AmountOf(ReferenceRewardUniversal? reward) => reward?.GetAmount(Payer!, 1) ?? 0;

    /// <returns>Whether there was anything left to pay.</returns>
    protected bool Pay(int count)
    {
        if (!IsOwing) return false;
        IsOwing = false;
        MatchDebt.Clear();
        Reward(count);
        // As the program closes, the profile may have had its turn already.
        Profile?.SaveImmediate();
        return true;
    }

    public override void Reaction(Message message, object?[] parameters)
    {
        if (!IsShown) base.Reaction(message, parameters);
        // Other pages open above it, and it goes with the windows of the match.
        else if (message == Message.SetPage && parameters.Get<Page>(0) == Page.Base) Pay(1);
    }

    protected override void AfterShow(object?[] parameters)
    {
        base.AfterShow(parameters);
        IsOwing = true;
        battlesCountData?.GetData<DataLong>()?.Increment(1);
    }

    protected override void OnClosing() => Pay(1);
}
