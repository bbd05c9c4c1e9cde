namespace Vrex.HERO;

/// <summary>Gold that a window has announced and pays coin by coin. What has not been paid yet is saved and survives a crash.</summary>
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

    /// <summary>Pays one coin.</summary>
    /// <param name="kept">Number of announced coins that it stands for.</param>
    public void PayCoin(int kept)
    {
        Left -= kept;
        Pay(1);
    }

    /// <summary>Pays all remaining coins at once, when the window closes.</summary>
    public void PayRest()
    {
        Pay(Left);
        Left = 0;
    }

    void Pay(int coins) => gold.GetData<DataResource>()?.Increment(coins);
}
