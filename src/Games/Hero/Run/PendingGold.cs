namespace Vrex.HERO;

/// <summary>Gold that a window has promised and lets fly coin by coin. What has not arrived is owed, also across a crash.</summary>
public class PendingGold(ReferenceGetter gold)
{
    const string Debt = "promise";

    int Left
    {
        get;
        set
        {
            var left = Math.Max(value, 0);
            MonoBehaviourBase.PendingRewards?.Change(Debt, gold.referenceId, left - field);
            field = left;
        }
    }

    public void Start(int coins) => Left = coins;

    /// <param name="kept">How many of the promised ones it stands for.</param>
    public void PayCoin(int kept)
    {
        Left -= kept;
        Pay(1);
    }

    /// <summary>The window closes: what still flies is paid at once.</summary>
    public void PayRest()
    {
        Pay(Left);
        Left = 0;
    }

    void Pay(int coins) => gold.GetData<DataResource>()?.Increment(coins);
}
